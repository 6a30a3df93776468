namespace Festival.Game.Crowd;

/// <summary>A way that visitors walk to its end. Those with the same name are one group, of which each visitor takes any.</summary>
public sealed class CrowdRoute : Component
{
    private const float SampleDistance = 0.5f;

    public string CrowdRouteGroupId => Name;
    public SplineContainer SplineContainer { get; private set; } = null!;
    public SplinePath SplinePath { get; private set; } = null!;
    public float PathLength => SplinePath.Length;
    public int KnotCount => SplinePath.KnotCount;
    public List<Vector3> PosList { get; private set; } = [];

    protected override void Awake()
    {
        SplineContainer = GetComponent<SplineContainer>() ?? throw new InvalidOperationException($"The route {Object.Path} has no curve.");
        SplinePath = SplineContainer.CreatePath();
        PosList = SplinePath.Sample(SampleDistance);
    }

    /// <summary>Adds the way to a longer one, unless the route is closed.</summary>
    public void Append(List<Vector3> path)
    {
        if (IsActiveAndEnabled)
            path.AddRange(PosList);
    }
}

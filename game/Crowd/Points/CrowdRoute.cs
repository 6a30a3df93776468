namespace Festival.Game.Crowd;

/// <summary>A way that visitors walk to its end. Those with the same name are one group, of which each visitor takes any.</summary>
public sealed class CrowdRoute : Component
{
    private const float SampleDistance = 0.5f, RoomStep = 0.25f;

    /// <summary>People give way to what stands beside the route in good time: so much from point to point.</summary>
    private const float MostSidestep = 0.12f;

    private readonly List<float> _room = [];
    private NavGrid? _measured;

    /// <summary>How far to the right of the line people walk as well; below 0 to the left.</summary>
    public float Width;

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
    /// <param name="share">Which part of its width to walk on, from 0 on the line to 1: nobody likes single file.</param>
    public void Append(List<Vector3> path, float share = 0)
    {
        if (!IsActiveAndEnabled)
            return;
        Measure(CrowdActors.Current.PathFinder.Grid);
        for (int i = 0; i < PosList.Count; i++)
            path.Add(PosList[i] + SideAt(i) * (_room[i] * share));
    }

    private void Measure(NavGrid grid)
    {
        if (_measured == grid)
            return;
        _measured = grid;
        _room.Clear();
        for (int i = 0; i < PosList.Count; i++)
        {
            float room = 0;
            while (room < MathF.Abs(Width) && IsOpen(PosList[i] + SideAt(i) * (room + RoomStep)))
                room += RoomStep;
            _room.Add(i == 0 ? room : Math.Min(room, _room[i - 1] + MostSidestep));
        }
        for (int i = _room.Count - 2; i >= 0; i--)
            _room[i] = Math.Min(_room[i], _room[i + 1] + MostSidestep);

        bool IsOpen(Vector3 place) => grid.CellAt(place) < 0 || grid.IsFree(place);
    }

    private Vector3 SideAt(int point)
    {
        var way = PosList[Math.Min(point + 1, PosList.Count - 1)] - PosList[Math.Max(point - 1, 0)];
        return way == default ? default : Vector3.Normalize(new(-way.Z, 0, way.X)) * MathF.Sign(Width);
    }
}

namespace Festival.Engine;

/// <summary>A soft blob on the ground below something that wanders and hops.</summary>
public sealed class FootShadow : Component
{
    public float Size = 0.5f;

    private BlobRenderer _blob = null!;

    protected override void Awake() => _blob = Object.AddComponent<BlobRenderer>();

    protected override void LateUpdate()
    {
        _blob.Clear();
        float scale = Object.WorldMatrix.GetDeterminant();
        if (scale > 0.01f)
            _blob.Add(Object.Position with { Y = Object.Parent!.Position.Y }, new(Size));
    }
}

namespace Festival.Game.Shows;

/// <summary>Something of a show stands in the middle of its audience, which makes room for it.</summary>
public sealed class AudienceGap : Component
{
    /// <summary>To the east and to the south.</summary>
    public Vector2 BoxSize = Vector2.One;

    // Kept for the end: when a show is cleared away, this stands nowhere any more.
    private DevZone? _stage;
    private Vector3 _middle;

    protected override void OnEnable()
    {
        (_stage, _middle) = (Object.GetComponentInParent<DevZone>(), Object.Position);
        _stage?.InteractionPointContext.SetTaken(_middle, BoxSize, isTaken: true);
    }

    protected override void OnDisable() => _stage?.InteractionPointContext.SetTaken(_middle, BoxSize, isTaken: false);
}

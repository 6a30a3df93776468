namespace Festival.Game.Shows;

/// <summary>Something of a show stands in the middle of its audience, which makes room for it.</summary>
public sealed class AudienceGap : Component
{
    /// <summary>To the east and to the south.</summary>
    public Vector2 BoxSize = Vector2.One;

    private DevZone? _stage;

    protected override void OnEnable()
    {
        _stage = Object.GetComponentInParent<DevZone>();
        MakeRoom(true);
    }

    protected override void OnDisable() => MakeRoom(false);

    private void MakeRoom(bool isNeeded) => _stage?.InteractionPointContext.SetTaken(Object.Position, BoxSize, isNeeded);
}

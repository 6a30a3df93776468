namespace Festival.Game.Crowd;

/// <summary>Who is where at an area or facility.</summary>
public sealed class InteractionPointContext
{
    public int FixedInteractionCount { get; private set; }
    public bool CanEnter => false;

    public void Init(InteractionPointOwner owner) { }
}

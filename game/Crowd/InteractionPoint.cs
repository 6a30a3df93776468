namespace Festival.Game.Crowd;

public enum InteractionPointType { Fixed, Queue, Area }

/// <summary>A place where one visitor does something, or waits for it.</summary>
public sealed class InteractionPoint : Component
{
    public InteractionPointType Type;
}

namespace Festival.Game.Progression;

/// <summary>Something that the player has been asked to do.</summary>
public abstract class QuestModel
{
    public readonly record struct QuestProgressUpdateEvent;

    public abstract int QuestId { get; }

    /// <summary>From 0 to 1.</summary>
    public abstract float FinalProgress { get; }

    /// <summary>"9/12".</summary>
    public abstract string GetProcessDesc { get; }
}

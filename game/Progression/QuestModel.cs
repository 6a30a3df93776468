namespace Festival.Game.Progression;

/// <summary>Something that the player has been asked to do.</summary>
public abstract class QuestModel
{
    public readonly record struct QuestProgressUpdateEvent;

    public int CurrentNumber { get; protected set; }
    public int TargetNumber { get; protected set; }

    /// <summary>From 0 to 1. Nothing to do is done.</summary>
    public float FinalProgress => TargetNumber <= 0 ? 1 : Math.Clamp((float)CurrentNumber / TargetNumber, 0, 1);

    /// <summary>"9/12".</summary>
    public virtual string GetProcessDesc() => FormatUtility.FormatProgress(CurrentNumber, TargetNumber);
}

namespace Festival.Game.Progression;

/// <summary>A task of a chapter.</summary>
public abstract class ChapterQuestModel : QuestModel
{
    /// <summary>The task in one line, for the page of the area that it is about.</summary>
    public abstract string GetQuickQuestDescStr { get; }
}

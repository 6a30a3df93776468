namespace Festival.Game.MainScreen;

/// <summary>To the chapters of this map.</summary>
public sealed class QuestEntryUI : FunctionEntryUI
{
    protected override bool IsUnlocked => App.Instance.ChapterTaskManager.IsBaseFunctionValid;

    protected override void Enter() => App.Instance.ChapterTaskManager.EnterChapterTaskPage();
}

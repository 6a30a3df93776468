namespace Festival.Game.MainScreen;

/// <summary>To the chapters of this map.</summary>
public sealed class QuestEntryUI : FunctionEntryUI
{
    protected override IFeature Feature => App.Instance.ChapterTaskManager;
}

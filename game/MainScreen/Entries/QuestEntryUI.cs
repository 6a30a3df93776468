namespace Festival.Game.MainScreen;

/// <summary>To Juniper's list of quests; a number says how many rewards wait there.</summary>
public sealed class QuestEntryUI : FunctionEntryUI
{
    public SceneObject NumRedPoint = null!;
    public Text TextNum = null!;
    public Sequence AnimWaiting = null!;

    private static ChapterTaskManager Chapters => App.Instance.ChapterTaskManager;

    public SceneObject QuestFlyRectTransform => BtnEntry.Object;

    public override void Init()
    {
        base.Init();
        RefreshOn<ChapterTaskManager.MainTaskRedPointData>();
        RefreshOn<ChapterTaskManager.DailyTaskRedPointData>();
    }

    public override void Refresh()
    {
        base.Refresh();
        int count = Chapters.CurrentAccomplishedQuestCount;
        NumRedPoint.SetActive(count > 0);
        TextNum.Value = count.ToString();
        if (count == 0)
            AnimWaiting.Reset();
        else if (!AnimWaiting.IsPlaying)
            AnimWaiting.Restart();
    }

    protected override void Enter() => Chapters.EnterChapterTaskPage();
}

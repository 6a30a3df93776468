using ImGuiNET;

namespace Festival.Game.Progression;

/// <summary>The chapters that lead through each map, the tasks of the day, and what adverts add to both.</summary>
public sealed partial class ChapterTaskManager : IRecorderHandler, IFeature
{
    private static int CurrGameLevelId => App.Instance.SimManager.TargetLevelId;
    private static ChapterTaskSystemConfig Config => ChapterTaskSystemConfig.Instance;

    /// <summary>What the player could claim now.</summary>
    public int CurrentAccomplishedQuestCount =>
        _quests.Count(static quest => quest.CurrPhase == ChapterQuestPhase.WaitingComplete)
        + _dailyTasks.Count(static task => task.CurrPhase == ChapterDialyPhase.WaitingComplete);

    // There is always a chapter. What opens later are the tasks of the day.
    bool IFeature.IsBaseFunctionValid => true;
    void IFeature.Enter() => EnterChapterTaskPage();

    public void Init()
    {
        EnterGameLevel(CurrGameLevelId);
        MessageSystem.Register<DeedEvent>(OnDeed);
        MessageSystem.Register<GoalProgressEvent>(OnProgress);
        OpenDailyTasks();
        MessageSystem.Register<GlobalPlayerLevelChangeEvent>(OnPlayerLevelChange);
        MessageSystem.Register<SimLevelScoreChangeEvent>(OnMapScoreChange);
        GameConsole.AddDebug("章节任务", DrawDebug);
    }

    /// <summary>The map is about to run.</summary>
    public void EnterGameLevel(int gameLevelId)
    {
        BuildUpMainTaskInfo(gameLevelId);
        BuildUpChapterAdsQuest(gameLevelId);
    }

    public void Update() => AdsQuests.Update();

    public void ResetOnDayPass() => BeginDay();

    private void OnDeed(DeedEvent done)
    {
        for (int i = 0; i < _quests.Count; i++)
            _quests[i].Count(done);
        for (int i = 0; i < _dailyTasks.Count; i++)
            _dailyTasks[i].Count(done);
        if (done.Deed == Deed.WatchAds)
            AdsQuests.Current?.CountAdvert();
    }

    private void OnProgress(GoalProgressEvent e) => UpdateAllAvailableQuest();

    private void DrawDebug()
    {
        if (ImGui.Button("开启新章节"))
            StarNewChapterTask();
        foreach (var (map, chapter) in _chapterOfMap)
            ImGui.Text($"地图Id {map}  章节Id {chapter}");
    }
}

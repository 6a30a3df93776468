namespace Festival.Game.Progression;

public enum ChapterTaskType { Main, Branch }

public enum ChapterQuestPhase
{
    NotOpen,
    InProgress,

    /// <summary>Done; the reward waits.</summary>
    WaitingComplete,
    Complete,
}

/// <summary>A quest of the open map's chapter.</summary>
public sealed class ChapterQuestModel : GoalQuestModel
{
    private readonly ChapterQuestRecord _record;

    internal ChapterQuestModel(ChapterTaskData row, ChapterTaskType type, ChapterQuestRecord record)
        : base(QuestGoal.Of(row), row.Reward, record) =>
        (Info, Type, _record) = (row, type, record);

    public ChapterTaskData Info { get; }
    public ChapterTaskType Type { get; }
    public ChapterQuestPhase CurrPhase { get; private set; }

    /// <summary>The task in one line, for the page of the area that it is about.</summary>
    public string GetQuickQuestDescStr() => Goal.DescribeInArea();

    internal void Claim()
    {
        _record.HasRewardApply = true;
        UpdateQuestProgress();
    }

    private protected override bool SwitchPhase(bool isReached)
    {
        var phase = _record.HasRewardApply ? ChapterQuestPhase.Complete : isReached ? ChapterQuestPhase.WaitingComplete : ChapterQuestPhase.InProgress;
        if (phase == CurrPhase)
            return false;
        bool isNews = CurrPhase == ChapterQuestPhase.InProgress && phase == ChapterQuestPhase.WaitingComplete;
        CurrPhase = phase;
        if (isNews)
        {
            TellPlayer();
            AnalyticsManager.OnChapterTask(QuestId, "completed");
        }
        MessageSystem.Send(new ChapterTaskManager.MainTaskRedPointData());
        return true;
    }
}

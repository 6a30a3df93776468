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
public sealed class ChapterQuestModel : QuestModel
{
    private readonly ChapterQuestRecord _record;
    private readonly Deed? _deed;

    internal ChapterQuestModel(ChapterTaskData row, ChapterTaskType type, ChapterQuestRecord record)
    {
        (Info, Type, _record) = (row, type, record);
        _deed = Deeds.Of(row.Purpose);
        Goal = new(row.Purpose, row.DevZoneId, row.FacilityType, row.FacilityId, row.IntParameterList, row.DescIDT);
    }

    public ChapterTaskData Info { get; }
    public ChapterTaskType Type { get; }
    public QuestGoal Goal { get; }
    public int QuestId => Info.QuestId;
    public ChapterTaskPurpose Purpose => Info.Purpose;
    public CommonRewardData Reward => Info.Reward.ToCommon();
    public ChapterQuestPhase CurrPhase { get; private set; }

    private bool IsCash => Purpose == ChapterTaskPurpose.AccumulativeCashIncome;

    public string GetQuestDescStr() => Goal.Describe(TargetNumber);

    /// <summary>The task in one line, for the page of the area that it is about.</summary>
    public string GetQuickQuestDescStr() => Goal.DescribeInArea();

    public override string GetProcessDesc() => ProcessOf(CurrentNumber);
    public string GetProcessDescComplete() => ProcessOf(TargetNumber);

    public void UpdateQuestProgress()
    {
        if (Goal.Measure(_record.IntParametersProgress) is not var (current, target))
        {
            Log.Warning($"[任务系统] Id为 {QuestId} 的任务数据配置错误");
            return;
        }
        var phase = _record.HasRewardApply ? ChapterQuestPhase.Complete : current < target ? ChapterQuestPhase.InProgress : ChapterQuestPhase.WaitingComplete;
        if ((current, target, phase) == (CurrentNumber, TargetNumber, CurrPhase))
            return;
        (CurrentNumber, TargetNumber) = (current, target);
        SwitchPhase(phase);
        MessageSystem.Send(new QuestProgressUpdateEvent());
    }

    internal void Count(in DeedEvent done)
    {
        if (done.Deed != _deed || CurrPhase == ChapterQuestPhase.Complete)
            return;
        if (done.Deed == Deed.CustomerNumberInStageReach && done.Subject != Info.DevZoneId)
            return;
        var progress = _record.IntParametersProgress;
        int index = IsCash ? 1 : 0;
        while (progress.Count <= index)
            progress.Add(0);
        int count = (int)Math.Min(progress[index] + done.Amount, TargetNumber);
        if (count == progress[index])
            return;
        progress[index] = count;
        RecordManager.SaveSoon();
        UpdateQuestProgress();
    }

    internal void Claim()
    {
        _record.HasRewardApply = true;
        UpdateQuestProgress();
    }

    private void SwitchPhase(ChapterQuestPhase phase)
    {
        if (phase == CurrPhase)
            return;
        bool isReached = CurrPhase == ChapterQuestPhase.InProgress && phase == ChapterQuestPhase.WaitingComplete;
        CurrPhase = phase;
        if (isReached)
        {
            GameMessageManager.AddAccomplishedToast(new(TitleIdt: "MainPage_AccomplishToast_Quest", Description: GetQuestDescStr()));
            AnalyticsManager.OnChapterTask(QuestId, "completed");
        }
        MessageSystem.Send(new ChapterTaskManager.MainTaskRedPointData());
    }

    private string ProcessOf(int number) =>
        IsCash ? $"{FormatUtility.FormatMoney(number)}/{FormatUtility.FormatMoney(TargetNumber)}" : $"{number}/{TargetNumber}";
}

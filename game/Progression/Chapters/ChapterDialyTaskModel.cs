using static Festival.Game.DataTables.ChapterDailyTaskPurpose;

namespace Festival.Game.Progression;

public enum ChapterDialyPhase
{
    NotOpen,
    InProgress,

    /// <summary>Done; the reward waits.</summary>
    WaitingComplete,
    Complete,
}

/// <summary>A task of the day.</summary>
public sealed class ChapterDialyTaskModel : QuestModel
{
    private const int SecondsPerMinute = 60;

    private readonly ChapterDialyTaskRecord _record;
    private readonly Deed? _deed;

    internal ChapterDialyTaskModel(ChapterDailyTaskData row, ChapterDialyTaskRecord record)
    {
        (Info, _record) = (row, record);
        _deed = Deeds.Of(row.TaskPurpose);
        TargetNumber = TargetOf(row);
    }

    public ChapterDailyTaskData Info { get; }
    public int Id => Info.Id;
    public ChapterDailyTaskPurpose Purpose => Info.TaskPurpose;
    public ChapterDialyPhase CurrPhase { get; private set; }

    /// <summary>The map that it belongs to has come far enough.</summary>
    public bool CheckDailyTaskIsOpen() => App.Instance.SimManager.GetTargetSimLevelScore(Info.MapId) >= Info.MapLevel;

    public string GetLocalizedDesc() => UiUtility.GetText(Info.DescIdt, TargetNumber);

    public void UpdateProgress()
    {
        if (!CheckDailyTaskIsOpen())
            return;
        int counted = Purpose switch
        {
            LoginGame => 1,
            OnlineTimeCount => Counted / SecondsPerMinute,
            _ => Counted,
        };
        int current = Math.Min(counted, TargetNumber);
        var phase = _record.HasRewardApply ? ChapterDialyPhase.Complete
            : current < TargetNumber ? ChapterDialyPhase.InProgress : ChapterDialyPhase.WaitingComplete;
        if ((current, phase) == (CurrentNumber, CurrPhase))
            return;
        CurrentNumber = current;
        SwitchPhase(phase);
        MessageSystem.Send(new ChapterTaskManager.DailyQuestProgressUpdateEvent());
    }

    internal void Count(in DeedEvent done)
    {
        if (done.Deed != _deed || !done.IsMeantBy(Info.IntParameterList) || !CheckDailyTaskIsOpen())
            return;
        var progress = _record.IntParametersProgress;
        if (progress.Count == 0)
            progress.Add(0);
        progress[0] = (int)Math.Min(progress[0] + done.Amount, int.MaxValue);
        RecordManager.SaveSoon();
        UpdateProgress();
    }

    internal void Claim()
    {
        _record.HasRewardApply = true;
        UpdateProgress();
    }

    internal void BeginDay()
    {
        _record.IntParametersProgress.Clear();
        (_record.HasRewardApply, _record.IsUnLock) = (false, false);
        (CurrentNumber, CurrPhase) = (0, ChapterDialyPhase.NotOpen);
        UpdateProgress();
    }

    private int Counted => _record.IntParametersProgress is [var count, ..] ? count : 0;

    private void SwitchPhase(ChapterDialyPhase phase)
    {
        if (phase == CurrPhase)
            return;
        if (!_record.IsUnLock)
        {
            _record.IsUnLock = true;
            RecordManager.SaveSoon();
            AnalyticsManager.OnChapterDailyTask(Id, "unlock");
        }
        if (phase == ChapterDialyPhase.WaitingComplete)
            AnalyticsManager.OnChapterDailyTask(Id, "completed");
        CurrPhase = phase;
        MessageSystem.Send(new ChapterTaskManager.DailyTaskRedPointData());
    }

    private static int TargetOf(ChapterDailyTaskData row) => row.TaskPurpose switch
    {
        LoginGame => 1,
        GainMusician => row.IntParameterList[1],
        OnlineTimeCount => row.IntParameterList[0] / SecondsPerMinute,
        _ => row.IntParameterList[0],
    };
}

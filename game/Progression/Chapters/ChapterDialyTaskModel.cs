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
    private readonly ChapterDialyTaskRecord _record;
    private readonly DeedTaskRow _row;

    internal ChapterDialyTaskModel(ChapterDailyTaskData row, ChapterDialyTaskRecord record)
    {
        (Info, _record) = (row, record);
        _row = new(row.Id, Deeds.Of(row.TaskPurpose), row.IntParameterList, null, row.DescIdt);
        TargetNumber = Purpose == LoginGame ? 1 : _row.Target;
    }

    public ChapterDailyTaskData Info { get; }
    public int Id => Info.Id;
    public ChapterDailyTaskPurpose Purpose => Info.TaskPurpose;
    public ChapterDialyPhase CurrPhase { get; private set; }

    /// <summary>The map that it belongs to has come far enough.</summary>
    public bool CheckDailyTaskIsOpen() => Deeds.IsPossible(_row.Deed) && App.Instance.SimManager.GetTargetSimLevelScore(Info.MapId) >= Info.MapLevel;

    public string GetLocalizedDesc() => UiUtility.GetText(Info.DescIdt, TargetNumber);

    public void UpdateProgress()
    {
        if (!CheckDailyTaskIsOpen())
            return;
        int current = Math.Min(Purpose == LoginGame ? 1 : _record.Counted / _row.Unit, TargetNumber);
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
        if (done.Deed != _row.Deed || !done.IsMeantBy(_row.Numbers) || !CheckDailyTaskIsOpen())
            return;
        _record.Count(done.Amount);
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
        _record.BeginDay();
        (CurrentNumber, CurrPhase) = (0, ChapterDialyPhase.NotOpen);
        UpdateProgress();
    }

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
}

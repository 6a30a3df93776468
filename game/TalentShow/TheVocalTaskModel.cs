using static Festival.Game.DataTables.TheVocalTaskPurpose;

namespace Festival.Game.TalentShow;

public enum TheVocalTaskPhase
{
    InProgress,

    /// <summary>Done; the reward waits.</summary>
    WaitingComplete,
    Complete,
}

/// <summary>A task of the talent show: of the day, or for good.</summary>
public sealed class TheVocalTaskModel : QuestModel
{
    private readonly TheVocalTaskRecord _record;
    private readonly TheVocalDailyTaskRecord? _today;
    private readonly Deed? _deed;

    internal TheVocalTaskModel(TheVocalTaskInfo row, TheVocalTaskRecord record)
    {
        (Info, _record) = (row, record);
        _deed = Deeds.Of(row.TaskPurpose);
        TargetNumber = IsDaily && row.TaskPurpose == LoginGame ? 1 : row.IntParameterList[row.TaskPurpose == GainMusician ? 1 : 0];
        if (IsDaily && (_today = record.DailyTaskRecords.Find(task => task.TaskId == row.Id)) == null)
            record.DailyTaskRecords.Add(_today = new() { TaskId = row.Id, Purpose = row.TaskPurpose });
        UpdateProgress();
    }

    public TheVocalTaskInfo Info { get; }
    public int Id => Info.Id;
    public bool IsDaily => Info.TaskType == TheVocalTaskType.Daily;
    public TheVocalTaskPhase CurrPhase { get; private set; }

    public string GetLocalizedDesc() => UiUtility.GetText(Info.DescIdt, TargetNumber);

    internal void UpdateProgress()
    {
        CurrentNumber = Math.Min(Counted, TargetNumber);
        CurrPhase = IsClaimed ? TheVocalTaskPhase.Complete : CurrentNumber < TargetNumber ? TheVocalTaskPhase.InProgress : TheVocalTaskPhase.WaitingComplete;
    }

    /// <summary>Challenges read what all of them count together.</summary>
    /// <returns>Whether it is about this.</returns>
    internal bool Count(in DeedEvent done)
    {
        if (done.Deed != _deed || !done.IsMeantBy(Info.IntParameterList))
            return false;
        if (_today != null)
            _today.IntParametersProgress = [(int)Math.Min(Counted + done.Amount, int.MaxValue)];
        UpdateProgress();
        return true;
    }

    internal void Claim()
    {
        if (_today != null)
            _today.HasRewardApply = true;
        else
            _record.FinishedChallengeTaskIds.Add(Id);
        UpdateProgress();
    }

    /// <summary>A new day begins.</summary>
    internal void BeginDay()
    {
        if (_today != null)
            (_today.IntParametersProgress, _today.HasRewardApply) = ([], false);
        UpdateProgress();
    }

    private bool IsClaimed => _today?.HasRewardApply ?? _record.FinishedChallengeTaskIds.Contains(Id);

    private int Counted => _today == null ? _record.ChallengeCounterRecord.Of(Info.TaskPurpose, Info.IntParameterList[0])
        : Info.TaskPurpose == LoginGame ? 1 : _today.IntParametersProgress is [var count, ..] ? count : 0;
}

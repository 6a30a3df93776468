namespace Festival.Game.TalentShow;

// Tasks bring tickets and tapes: some begin anew with every day, others count from the opening of the talent show on.
public sealed partial class TheVocalManager
{
    /// <summary>A task has come further, was claimed, or begins anew.</summary>
    public readonly record struct TheVocalTaskChange;

    private readonly List<TheVocalTaskModel> _allTaskList = [];
    private TheVocalTaskRecord _tasks = new();

    /// <summary>The day that is counted already: the talent show opened on it.</summary>
    private DateTime? _openedOn;

    public bool IsTaskHaveRedPoint => _allTaskList.Exists(static task => task.CurrPhase == TheVocalTaskPhase.WaitingComplete);

    /// <summary>What can be claimed comes first, what is claimed last. Some tasks wait for others.</summary>
    public List<TheVocalTaskModel> GetUIDisplayTaskModels() =>
    [
        .. _allTaskList.Where(IsListed).OrderBy(static task => task.CurrPhase switch
        {
            TheVocalTaskPhase.WaitingComplete => 0,
            TheVocalTaskPhase.InProgress => 1,
            _ => 2,
        }).ThenBy(static task => task.Info.TaskType),
    ];

    /// <param name="from">Where the reward flies from.</param>
    /// <returns>False when there is nothing to claim.</returns>
    public bool CompleteTask(TheVocalTaskModel task, SceneObject from)
    {
        if (task.CurrPhase != TheVocalTaskPhase.WaitingComplete)
            return false;
        using (new RecordTransaction(ETransactionName.TheVocalTaskComplete))
        {
            task.Claim();
            RewardManager.Pay(ETransactionName.TheVocalTaskComplete, [task.Info.Rewards.ToCommon()], from);
        }
        MessageSystem.Send(new TheVocalTaskChange());
        return true;
    }

    private void BuildUpTaskModels()
    {
        if (_tasks.ChallengeCounterRecord.LoginGameDays == 0)
            (_tasks.ChallengeCounterRecord.LoginGameDays, _openedOn) = (1, AppTimeUtil.GetNowDateTime().Date);
        _allTaskList.Clear();
        foreach (var row in Tables.TbTheVocalTask.DataList)
            _allTaskList.Add(new(row, _tasks));
        MessageSystem.Register<DeedEvent>(OnDeed);
    }

    private void OnDeed(DeedEvent done)
    {
        _tasks.ChallengeCounterRecord.Count(done);
        bool isChanged = false;
        foreach (var task in _allTaskList)
            isChanged |= task.Count(done);
        if (!isChanged)
            return;
        RecordManager.SaveSoon();
        MessageSystem.Send(new TheVocalTaskChange());
    }

    private void ResetDailyTaskOnDayPass()
    {
        using (new RecordTransaction(ETransactionName.TheVocalDailyTaskReset))
        {
            DailyFreshCount = 0;
            if (_openedOn != AppTimeUtil.GetNowDateTime().Date)
                _tasks.ChallengeCounterRecord.LoginGameDays++;
            foreach (var task in _allTaskList)
                task.BeginDay();
        }
        MessageSystem.Send(new TheVocalTaskChange());
    }

    private bool IsListed(TheVocalTaskModel task) =>
        task.Info.PreTaskId is not { } before || _allTaskList.Exists(other => other.Id == before && other.CurrPhase == TheVocalTaskPhase.Complete);
}

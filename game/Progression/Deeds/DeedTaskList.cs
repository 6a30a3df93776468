namespace Festival.Game.Progression;

/// <summary>The tasks of one feature. It hands on what has been done, and asks what can be claimed.</summary>
public sealed class DeedTaskList<T> where T : DeedTask
{
    private List<T> _tasks = [];
    private ChallengeCounterRecord? _counters;

    /// <summary>A day that is counted already: the list began on it.</summary>
    private DateTime? _begunOn;

    public IReadOnlyList<T> All => _tasks;

    public bool HasClaimable
    {
        get
        {
            foreach (var task in _tasks)
                if (task.CurrPhase == DeedTaskPhase.WaitingComplete && IsListed(task))
                    return true;
            return false;
        }
    }

    /// <summary>What can be taken comes first, what is claimed last. Some tasks wait for others.</summary>
    public List<T> GetListed() =>
    [
        .. _tasks.Where(IsListed).OrderBy(static task => task.CurrPhase switch
        {
            DeedTaskPhase.WaitingComplete or DeedTaskPhase.WaitingAds => 0,
            DeedTaskPhase.InProgress => 1,
            _ => 2,
        }).ThenBy(static task => task.IsDaily ? 0 : 1),
    ];

    /// <param name="counters">Empty when the list begins anew.</param>
    public void Begin(IEnumerable<T> tasks, ChallengeCounterRecord counters)
    {
        _counters = counters;
        if (counters.LoginGameDays == 0)
            (counters.LoginGameDays, _begunOn) = (1, AppTimeUtil.GetNowDateTime().Date);
        _tasks = [.. tasks];
        foreach (var task in _tasks)
            task.UpdateProgress();
    }

    /// <returns>Whether the player sees a difference.</returns>
    public bool Count(in DeedEvent done)
    {
        _counters?.Count(done);
        bool isChanged = false;
        foreach (var task in _tasks)
            isChanged |= task.Count(done);
        RecordManager.SaveSoon();
        return isChanged;
    }

    /// <param name="isPlayed">Off when the new day does not count for the list any more.</param>
    public void BeginDay(bool isPlayed = true)
    {
        if (_counters != null && isPlayed && _begunOn != AppTimeUtil.GetNowDateTime().Date)
            _counters.LoginGameDays++;
        foreach (var task in _tasks)
            task.BeginDay();
    }

    private bool IsListed(T task)
    {
        if (task.PreTaskId == null)
            return true;
        foreach (var other in _tasks)
            if (other.Id == task.PreTaskId)
                return other.CurrPhase == DeedTaskPhase.Complete;
        return false;
    }
}

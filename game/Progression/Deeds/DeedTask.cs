namespace Festival.Game.Progression;

public enum DeedTaskPhase
{
    InProgress,

    /// <summary>Done; the reward waits.</summary>
    WaitingComplete,

    /// <summary>Claimed; an advert would bring more.</summary>
    WaitingAds,
    Complete,
}

/// <summary>A task that counts what the player does: today, or since its list began.</summary>
public abstract class DeedTask : QuestModel
{
    private readonly DeedTaskRow _row;
    private readonly DailyTaskRecord? _today;
    private readonly ChallengeCounterRecord _counters;
    private readonly List<int> _claimed;

    /// <param name="today">Only for tasks of the day.</param>
    /// <param name="counters">What the list counts for all its other tasks.</param>
    /// <param name="claimed">Those of them whose reward was taken.</param>
    protected DeedTask(DeedTaskRow row, DailyTaskRecord? today, ChallengeCounterRecord counters, List<int> claimed)
    {
        (_row, _today, _counters, _claimed) = (row, today, counters, claimed);
        TargetNumber = IsDaily && row.Deed == null ? 1 : row.Target;
    }

    public int Id => _row.Id;
    public int? PreTaskId => _row.PreTaskId;
    public bool IsDaily => _today != null;
    public DeedTaskPhase CurrPhase { get; private set; }

    /// <summary>There is a place where it is done.</summary>
    public bool CanGo => CurrPhase == DeedTaskPhase.InProgress && QuestRoute.CanGo(_row.Deed);

    public string GetLocalizedDesc() => UiUtility.GetText(_row.DescIdt, TargetNumber);

    /// <summary>Leaves all pages for the place where it is done, or says when that opens.</summary>
    public void Go()
    {
        if (QuestRoute.IsOpen(_row.Deed))
            SingerUIUtility.CloseAllPageExceptMainPage();
        QuestRoute.Go(_row.Deed);
    }

    /// <summary>An advert would still bring something for it.</summary>
    protected virtual bool IsWaitingForAdvert => false;

    /// <returns>Whether the player sees a difference.</returns>
    internal bool Count(in DeedEvent done)
    {
        if (done.Deed != _row.Deed || !done.IsMeantBy(_row.Numbers))
            return false;
        _today?.Count(done.Amount);
        return UpdateProgress();
    }

    internal void Claim()
    {
        if (_today != null)
            _today.HasRewardApply = true;
        else
            _claimed.Add(Id);
        UpdateProgress();
    }

    internal void BeginDay()
    {
        _today?.BeginDay();
        UpdateProgress();
    }

    internal bool UpdateProgress()
    {
        var before = (CurrentNumber, CurrPhase);
        CurrentNumber = Math.Min(Counted / _row.Unit, TargetNumber);
        bool isClaimed = _today?.HasRewardApply ?? _claimed.Contains(Id);
        CurrPhase = isClaimed ? IsWaitingForAdvert ? DeedTaskPhase.WaitingAds : DeedTaskPhase.Complete
            : CurrentNumber < TargetNumber ? DeedTaskPhase.InProgress : DeedTaskPhase.WaitingComplete;
        return before != (CurrentNumber, CurrPhase);
    }

    private int Counted => (_today, _row.Deed) switch
    {
        (null, null) => _counters.LoginGameDays,
        (null, { } deed) => _counters.Of(deed, _row.Numbers[0]),
        (_, null) => 1,
        _ => _today.Counted,
    };
}

namespace Festival.Game.Management;

/// <summary>A helper for an advert: he stays for some minutes, and comes again some time after he came. An assistant does the same for good.</summary>
public sealed class LikesBoost(CommonBuffType assistant, Func<LikesCollectSystemConfig, (int Last, int CoolDown)> minutes)
{
    private double _startTimeStamp;

    /// <summary>Somebody has come or gone.</summary>
    public readonly record struct ChangedEvent;

    /// <summary>Who does for a while what an assistant of this kind does for good.</summary>
    public static LikesBoost? Of(CommonBuffType assistant) => assistant switch
    {
        CommonBuffType.AutoCollectLikes => App.Instance.LikesCollectManager.AutoCollect,
        CommonBuffType.LikesCollectSpeedBonus => App.Instance.LikesCollectManager.CollectSpeedUp,
        _ => null,
    };

    public bool IsRunning { get; private set; }
    public bool IsPermanent => App.Instance.BuffManager.GetBuffValue(assistant) > 0;
    public bool IsOn => IsRunning || IsPermanent;

    public double TimeLeft => IsRunning ? Math.Max(0, Minutes.Last * TimeSpan.SecondsPerMinute - SavedMoment.Since(ref _startTimeStamp)) : 0;
    public double CoolDownLeft => Math.Max(0, Minutes.CoolDown * TimeSpan.SecondsPerMinute - SavedMoment.Since(ref _startTimeStamp));
    public bool CanStart => !IsOn && CoolDownLeft <= 0;

    private (int Last, int CoolDown) Minutes => minutes(SimConfig.Instance.LikesCollectSystemConfig);

    public void Start()
    {
        if (CanStart)
            Change(isRunning: true);
    }

    /// <summary>Sends him home when his time is up, or when an assistant takes over.</summary>
    public void Update()
    {
        if (IsRunning && (IsPermanent || TimeLeft <= 0))
            Change(isRunning: false);
    }

    public void Load(bool isRunning, double startTimeStamp) => (IsRunning, _startTimeStamp) = (isRunning, startTimeStamp);
    public (bool IsRunning, double StartTimeStamp) Save() => (IsRunning, _startTimeStamp);

    private void Change(bool isRunning)
    {
        using (new RecordTransaction(ETransactionName.LikeCollectorFunction))
        {
            IsRunning = isRunning;
            if (isRunning)
                _startTimeStamp = AppTimeUtil.GetNow();
        }
        MessageSystem.Send(new ChangedEvent());
    }
}

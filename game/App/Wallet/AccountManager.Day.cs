namespace Festival.Game;

/// <summary>Everything that is counted by the day has begun anew.</summary>
public readonly record struct NewDayEvent;

// A new day begins at midnight UTC, for everybody at once.
public sealed partial class AccountManager
{
    private long _firstLoginTime;
    private long _lastSyncTime;
    private SecondTicker _ticker;

    public void Update()
    {
        if (_ticker.Step(Time.UnscaledDelta) && !SdkAdManager.IsRewardVideoShown)
            CheckDay();
    }

    public void CheckDay()
    {
        long now = AppTimeUtil.GetNowSecond();
        if (_firstLoginTime == 0)
        {
            _firstLoginTime = now;
        }
        else if (SavedMoment.DaysSince(ref _lastSyncTime) < 1)
        {
            _lastSyncTime = now;
            return;
        }
        RefreshDailyData();
    }

    public long GetTimePassFromFirstLogin() => SavedMoment.Since(ref _firstLoginTime);

    /// <summary>Calendar days, not spans of 24 hours.</summary>
    public int GetTimePassDayFromFirstLogin() => SavedMoment.DaysSince(ref _firstLoginTime);

    private void RefreshDailyData()
    {
        using var save = new RecordTransaction(ETransactionName.RefreshDailyData);
        _lastSyncTime = AppTimeUtil.GetNowSecond();
        Reset(static app => app.ChapterTaskManager.ResetOnDayPass());
        Reset(static app => app.ShopManager.ResetOnDayPass());
        Reset(static app => app.ReliveOrderManager.ResetOnDayPass());
        Reset(static app => app.SimManager.ResetIsBoostProfitGetRewardToday());
        Reset(static app => app.SimManager.IsFundPageOpenedToday = false);
        Reset(static app => app.LikesCollectManager.ResetOnDayPass());
        Reset(static app => app.ActivityManager.ResetOnDayPass());
        Reset(static app => app.TheVocalManager.ResetOnDayPass());
        Reset(static app => app.TurntableManager.ResetOnDayPass());
        Reset(static app => app.WorldTourManager.ResetOnDayPass());
        Reset(static app => app.MusicCollectionManager.ResetOnDayPass());
        Reset(static app => app.RankManager.ResetOnDayPass());
        Reset(static app => app.SimManager.ResetOnDayAllLevelBubbleCount());
        Reset(static _ => AnalyticsManager.OnDayPassRevenueReport_IAAIAP());
        MessageSystem.Send(new NewDayEvent());
    }

    /// <summary>One feature that fails must not keep yesterday alive for the others.</summary>
    private static void Reset(Action<App> step)
    {
        try
        {
            step(App.Instance);
        }
        catch (Exception error)
        {
            Log.Error("A feature could not begin its new day.", error);
        }
    }
}

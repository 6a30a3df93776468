namespace Festival.Game.Shows;

// A few times a day the player may ask for somebody else.
public sealed partial class ReliveOrderManager
{
    private int _freeRefreshOrderCountToday, _adsRefreshOrderCountToday, _succeedOrderCountToday;

    /// <summary>When the page was last left: offers on it keep some distance.</summary>
    private long _pageCloseTime;

    private DateTime _tomorrowZeroTime;

    public int FreeOrderRefreshTimesLeft => Config.FreeRefreshOrderTimesInDay - _freeRefreshOrderCountToday;
    public int AdsOrderRefreshTimesLeft => Config.AdsRefreshOrderTimesInDay - _adsRefreshOrderCountToday;

    /// <summary>Seconds until there are new ones.</summary>
    public double OrderRefreshTimeLeft => (_tomorrowZeroTime - LocalNow).TotalSeconds;

    private static DateTime LocalNow => AppTimeUtil.GetNowDateTime().ToLocalTime();

    public bool RefreshOrderOnSlotByPlayer(int slotId, bool isAdsRefresh)
    {
        if (FindSlot(slotId) is not { HasOrder: true, IsDelivering: false } slot || (isAdsRefresh ? AdsOrderRefreshTimesLeft : FreeOrderRefreshTimesLeft) < 1)
            return false;
        using var save = new RecordTransaction(ETransactionName.ReliveOrderRefresh);
        CallNextClient(slot);
        if (isAdsRefresh)
            _adsRefreshOrderCountToday++;
        else
            _freeRefreshOrderCountToday++;
        return true;
    }

    public void ResetOnDayPass() => (_freeRefreshOrderCountToday, _adsRefreshOrderCountToday, _succeedOrderCountToday) = (0, 0, 0);

    /// <summary>The player's own midnight counts as well as that of the game.</summary>
    private void CheckZeroTime()
    {
        if (LocalNow < _tomorrowZeroTime)
            return;
        ResetOnDayPass();
        _tomorrowZeroTime = LocalNow.Date.AddDays(1);
    }
}

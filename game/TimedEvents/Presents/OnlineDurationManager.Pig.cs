namespace Festival.Game.TimedEvents;

// The piggy bank: it stays for two weeks, fills with every free present, and opens for a purchase once it is full.
public sealed partial class OnlineDurationManager
{
    public const IAPId PigProduct = IAPId.OnlineDurationPaidReward;

    private long _pigEnd;
    private long _nextPig;

    /// <summary>Free presents since this pig moved in.</summary>
    public int PaidRewardNumberProgress { get; private set; }

    /// <summary>The player has been shown today that there is something in it.</summary>
    public bool IsFirstPaidRewardEffectHide { get; private set; }

    public bool IsPigHere => _pigEnd > 0;
    public long PigSecondsLeft => Math.Max(0, _pigEnd - AppTimeUtil.GetNowSecond());
    public bool IsPigFull => PaidRewardNumberProgress >= GetTotalPaidRewardProgressNumber();

    public static List<OnlineDurationPaidRewardData> PigRows => TableManager.Tables.TbOnlineDurationPaidReward.DataList;

    public static int GetTotalPaidRewardProgressNumber() => PigRows.Sum(static row => row.Number);

    /// <summary>All that a full pig holds.</summary>
    public static int GetTotalPaidRewardValue() => PigRows.Sum(static row => row.PaidReward.Value);

    /// <summary>The player has looked at the pig.</summary>
    public void HidePigHint() => IsFirstPaidRewardEffectHide = true;

    /// <summary>One pig follows the other, with a day's rest between them. Those that nobody saw are passed over.</summary>
    private void FollowPig()
    {
        long now = AppTimeUtil.GetNowSecond(), stay = (long)StoreConfig.Instance.OnlineDurationDuration, rest = (long)StoreConfig.Instance.OnlineDurationCd;
        if (_pigEnd == 0 && _nextPig == 0)
            _pigEnd = (long)AppTimeUtil.GetTodayStartTimeStamp() + stay;
        // The clock may have been set.
        (_pigEnd, _nextPig) = (Math.Min(_pigEnd, now + stay), Math.Min(_nextPig, now + rest));
        bool isOver = _pigEnd > 0 && now >= _pigEnd;
        if (isOver)
            (PaidRewardNumberProgress, _nextPig, _pigEnd) = (0, _pigEnd + rest, 0);
        bool isNext = _nextPig > 0 && now >= _nextPig;
        if (isNext)
        {
            long start = now - (now - _nextPig) % (stay + rest);
            (_pigEnd, _nextPig) = start + stay > now ? (start + stay, 0L) : (0L, start + stay + rest);
        }
        if (!isOver && !isNext)
            return;
        RecordManager.SaveSoon();
        MessageSystem.Send(new OnlineDurationInfoUpdateEvent());
    }

    /// <summary>
    /// Only full pigs are sold, so the purchase pays a full one, also when it arrives in a later run. It belongs to the purchase's own change.
    /// </summary>
    private void OnPurchased(OnPurchaseSuccessEvent e)
    {
        if (e.iapId != PigProduct)
            return;
        if (IsPigFull)
            PaidRewardNumberProgress = 0;
        AnalyticsManager.OnRewardsGet("onlinetime_pay", RewardManager.PayInDialog(
            ETransactionName.GetOnlineDurationReward, PigRows.ConvertAll(static row => row.PaidReward), UiUtility.GetText("Rewards_Tips_Purchase")));
        MessageSystem.Send(new OnlineDurationInfoUpdateEvent());
    }
}

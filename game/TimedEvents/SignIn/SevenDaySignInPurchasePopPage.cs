namespace Festival.Game.TimedEvents;

/// <summary>Sells the yellow shirts of the week, and adds up everything that hangs on the line.</summary>
public sealed class SevenDaySignInPurchasePopPage : UIPage
{
    public Button closeBtn = null!;
    public VirtualList tempContent = null!;
    public StoreButton btnBuy = null!;

    protected override void Awake() => CloseBy(closeBtn);

    protected override void OnOpenBefore()
    {
        var rewards = SevenDaySignInManager.Days.SelectMany(static day => (CommonRewardData[])[day.FreeReward, day.WatchAdReward, day.PurchaseReward]).ToList();
        // Musicians come one by one.
        var sums = rewards.Where(static reward => reward.RewardType == CommonRewardType.Musician).Select(static reward => new CommonRewardInfo(reward.RewardType, reward.Value))
            .Concat(rewards.Where(static reward => reward.RewardType != CommonRewardType.Musician).GroupBy(static reward => reward.RewardType)
                .Select(static kind => new CommonRewardInfo(kind.Key, kind.Sum(static reward => reward.Value)))).ToList();
        tempContent.Show<BattlePassRewardGridCell>(sums.Count, (cell, index) => cell.SetRewardData(sums[index]));
        btnBuy.Offer(IAPId.SevenDaySignInExtraReward, onSuccess: OnBought);
    }

    private void OnBought(OnPurchaseSuccessEvent e)
    {
        AudioManager.PlaySound(AudioClipName.UnlockSound);
        Close();
    }
}

namespace Festival.Game.TimedEvents;

/// <summary>Something on the fair's stall.</summary>
public sealed class ActivityShopItemModel(ActivityShopItemInfo info)
{
    private const int Unlimited = -1;

    public ActivityShopItemInfo Info => info;
    public CommonRewardData Goods { get; } = info.Goods.ToCommon();
    public int PurchaseCount { get; internal set; }

    /// <summary>Otherwise it costs what the tasks of the day bring.</summary>
    public bool IsPaidByChallenges => info.ChallengeCurrencyCost > 0;
    public int Price => IsPaidByChallenges ? info.ChallengeCurrencyCost : info.DailyCurrencyCost;

    public bool IsLimited => info.Quantity != Unlimited;
    public int CurrQuantity => IsLimited ? Math.Max(0, info.Quantity - PurchaseCount) : Unlimited;
    public bool IsSoldOut => CurrQuantity == 0;
}

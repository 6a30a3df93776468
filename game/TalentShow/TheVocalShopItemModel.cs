namespace Festival.Game.TalentShow;

/// <summary>Something on the tape stall.</summary>
public sealed class TheVocalShopItemModel(TheVocalShopItemInfo info)
{
    private const int Unlimited = -1;

    public TheVocalShopItemInfo Info => info;
    public CommonRewardData Goods { get; } = info.Goods.ToCommon();
    public int PurchaseCount { get; internal set; }

    public bool IsLimited => info.Quantity != Unlimited;
    public int CurrQuantity => IsLimited ? Math.Max(0, info.Quantity - PurchaseCount) : Unlimited;
    public bool IsSoldOut => CurrQuantity == 0;
    public bool CheckCanPurchase => !IsSoldOut && App.Instance.AccountManager.GetTape >= info.Socre;
}

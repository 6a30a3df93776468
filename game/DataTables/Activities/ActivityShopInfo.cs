namespace Festival.Game.DataTables;

/// <summary>What an activity's own money buys.</summary>
public sealed class ActivityShopInfo : TableBean
{
    public int ActivityId;
    public ActivityInfo? ActivityId_Ref;
    public List<ActivityShopItemInfo> ShopItemList = [];
}

public sealed class ActivityShopItemInfo : TableBean
{
    public int Id;

    /// <summary>Only counts when the other price is 0.</summary>
    public int DailyCurrencyCost;
    public int ChallengeCurrencyCost;
    public RewardInfo Goods = null!;

    /// <summary>-1: without limit.</summary>
    public int Quantity;
}

namespace Festival.Game.DataTables;

/// <summary>An offer of cash for diamonds.</summary>
public sealed class ShopCashConfigData : TableBean
{
    public int Id;
    public int CashRewardMinute;
    public int DiamondCost;
    public int DiscountPercent;
}

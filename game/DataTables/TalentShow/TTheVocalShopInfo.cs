namespace Festival.Game.DataTables;

/// <summary>What the tape shop sells for a while. The next group follows, the first comes after the last.</summary>
public sealed class TTheVocalShopInfo : TableBean
{
    public int GroupId;
    public List<TheVocalShopItemInfo> ShopItemList = [];
    /// <summary>Minutes.</summary>
    public int LimiteTime;
}

public sealed class TheVocalShopItemInfo : TableBean
{
    public int Id;
    /// <summary>The price in tapes.</summary>
    public int Socre;
    public int SortId;
    public RewardInfo Goods = null!;
    /// <summary>-1 for as many as you like.</summary>
    public int Quantity;
}

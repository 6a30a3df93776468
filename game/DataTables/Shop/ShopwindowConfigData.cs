namespace Festival.Game.DataTables;

/// <summary>The price of a musician in the shop window.</summary>
public sealed class ShopwindowConfigData : TableBean
{
    public int Id;
    public MusicianQualityType MusicianQualityType;
    public int DiamondCost;
    public int DiamondDiscountCost;
    public int DiscountPercent;
}

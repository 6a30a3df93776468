namespace Festival.Game.DataTables;

/// <summary>A musician fragment in the shop window. Three are drawn at a time.</summary>
public sealed class ShopWindowMusicianFragmentData : TableBean
{
    public int Id;
    public MusicianQualityType QualityType;
    public int Price;
    public int OnSalePrice;
    public int DiscountPercentDisplay;
}

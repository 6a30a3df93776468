namespace Festival.Game.DataTables;

/// <summary>A box of musicians in the shop, opened with a key or with diamonds.</summary>
public sealed class GachaBoxConfigData : TableBean
{
    public int Id;
    public GachaBoxType GachaBoxType;
    public int DiamondCost;
    public GachaKeyType GachaKeyType;
}

namespace Festival.Game.DataTables;

/// <summary>Where and how the shop shows a gift pack.</summary>
public sealed class ShopGiftPackConfigData : TableBean
{
    public int Id;
    public ShopPagePaneId ShopPagePane;
    public int? GiftPackId;
    public GiftPackData? GiftPackId_Ref;
    public int Sort;
    /// <summary>The template of its cell; empty for none of its own.</summary>
    public string PrefabName = "";
    [TextId] public string NameIdt = "";
    /// <summary>The picture on it.</summary>
    [Address] public string IconPrefab = "";
}

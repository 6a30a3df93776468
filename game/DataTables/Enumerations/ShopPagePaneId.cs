namespace Festival.Game.DataTables;

/// <summary>The panes of the shop.</summary>
public enum ShopPagePaneId
{
    GachaBox,
    Shopwindow,
    DailyPack,
    Pack,
    Vip,
    Assistant,
    Diamond,
    Cash,
    AdTicket,
    BattlePass,
    InShopExtraCash,
    MusicCollectionBlindBox,
    Null = 100,
}

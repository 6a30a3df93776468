namespace Festival.Game.DataTables;

/// <summary>What the information button of a shop pane explains.</summary>
public sealed class ShopTipsData : TableBean
{
    public int Id;
    public ShopPagePaneId ShopPagePane;
    [TextId] public List<string> Idts = [];
}

namespace Festival.Game.Shop;

/// <summary>A row of the shop.</summary>
public abstract class ShopPagePaneCellItem : Component
{
    protected ShopPagePaneData Pane { get; private set; }

    protected static ShopManager Shop => App.Instance.ShopManager;

    public void SetData(ShopPagePaneData pane)
    {
        Pane = pane;
        Refresh();
    }

    protected abstract void Refresh();
}

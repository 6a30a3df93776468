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

    /// <summary>For rows with a clock.</summary>
    protected void RefreshEverySecond(Action refresh)
    {
        var clock = Object.GetOrAddComponent<UIRefresh>();
        (clock.Duration, clock.Callback) = (1, refresh);
    }
}

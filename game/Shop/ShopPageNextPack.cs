namespace Festival.Game.Shop;

/// <summary>The place that is kept for the next pack.</summary>
public sealed class ShopPageNextPack : ShopPagePaneCellItem
{
    public Text textLevel = null!;

    protected override void Refresh() => textLevel.Value = UiUtility.GetText(Pane.PaneId == ShopPagePaneId.Assistant ? "ShopPage_NextAssistant" : "ShopPage_NextPack", Shop.NextPackLevel(Pane.PaneId) ?? 0);
}

namespace Festival.Game.Shop;

/// <summary>The place that is kept for the next pack.</summary>
public sealed class ShopPageNextPack : ShopPagePaneCellItem
{
    public Text textLevel = null!;
    public Text textProgress = null!;

    protected override void Refresh()
    {
        int level = Shop.NextPackLevel(Pane.PaneId) ?? 0;
        textLevel.Value = UiUtility.GetText(Pane.PaneId == ShopPagePaneId.Assistant ? "ShopPage_NextAssistant" : "ShopPage_NextPack", level);
        textProgress.Value = $"{App.Instance.AccountManager.GlobalPlayerLevel}/{level}";
    }
}

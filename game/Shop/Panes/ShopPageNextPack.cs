namespace Festival.Game.Shop;

/// <summary>The place that is kept for the next pack, and below it those for the others.</summary>
public sealed class ShopPageNextPack : ShopPagePaneCellItem
{
    public Text textLevel = null!;
    public Text textProgress = null!;
    public List<Text> textsLater = null!;

    protected override void Refresh()
    {
        var levels = Shop.NextPackLevels(Pane.PaneId);
        int level = levels.FirstOrDefault();
        textLevel.Value = UiUtility.GetText(Pane.PaneId == ShopPagePaneId.Assistant ? "ShopPage_NextAssistant" : "ShopPage_NextPack", level);
        textProgress.Value = $"{App.Instance.AccountManager.GlobalPlayerLevel}/{level}";
        for (int i = 0; i < textsLater.Count; i++)
        {
            textsLater[i].Object.Parent!.SetActive(i + 1 < levels.Count);
            if (i + 1 < levels.Count)
                textsLater[i].Value = UiUtility.GetLevelLabel(levels[i + 1]);
        }
    }
}

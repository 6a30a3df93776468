namespace Festival.Game.MainScreen;

/// <summary>The packs that are on offer now, the latest first. There is room for one.</summary>
public sealed class ExternalDisplayShopPackContainer : Component, IMainPageEntry
{
    /// <summary>Of the packs that this place may show; empty for all.</summary>
    public List<int> ExternalDisplayShopPackIds = [];
    public ExternalDisplayShopPackItem item = null!;

    public void Init() { }

    public void Refresh()
    {
        ShopPack? latest = null;
        var packs = App.Instance.ShopManager.Packs;
        for (int i = 0; i < packs.Count; i++)
            if (packs[i] is { IsDisplayed: true, Info.ExternalDisplayIconPath: not "" } pack && (ExternalDisplayShopPackIds.Count == 0 || ExternalDisplayShopPackIds.Contains(pack.Id)))
                latest = latest == null || AgeOf(pack) <= AgeOf(latest) ? pack : latest;
        Object.SetActive(latest != null);
        if (latest != null)
            item.Show(latest);
    }

    private static double AgeOf(ShopPack pack) => App.Instance.ShopManager.GetPackUnlockAge(pack.Id);
}

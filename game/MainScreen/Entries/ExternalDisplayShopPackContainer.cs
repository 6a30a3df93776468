namespace Festival.Game.MainScreen;

/// <summary>The packs that are on offer now: first those that will go again, then the latest. There is room for one.</summary>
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
                latest = latest == null || ComesBefore(pack, latest) ? pack : latest;
        Object.SetActive(latest != null);
        if (latest != null)
            item.Show(latest);
    }

    private static bool ComesBefore(ShopPack pack, ShopPack other) =>
        (pack.UnlockTimeLeft == null) == (other.UnlockTimeLeft == null) ? AgeOf(pack) <= AgeOf(other) : pack.UnlockTimeLeft != null;

    private static double AgeOf(ShopPack pack) => App.Instance.ShopManager.GetPackUnlockAge(pack.Id);
}

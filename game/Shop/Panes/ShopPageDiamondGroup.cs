namespace Festival.Game.Shop;

/// <summary>All pockets of diamonds.</summary>
public sealed class ShopPageDiamondGroup : ShopPagePaneCellItem
{
    public List<ShopPageDiamondItem> pockets = null!;

    protected override void Refresh()
    {
        var packs = Shop.GetShelf(ShopPagePaneId.Diamond).Select(static entry => Shop.FindPack(entry.GiftPackId!.Value)!).ToList();
        for (int i = 0; i < pockets.Count; i++)
        {
            pockets[i].Object.SetActive(i < packs.Count);
            if (i < packs.Count)
                pockets[i].Show(packs[i]);
        }
    }
}

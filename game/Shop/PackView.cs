namespace Festival.Game.Shop;

/// <summary>What every view of a pack says about its price.</summary>
internal static class PackView
{
    public static void ShowDiscount(ShopPack pack, SceneObject pane, Text text)
    {
        pane.SetActive(pack is { Discount: > 0, IsSoldOut: false });
        text.Value = FormatUtility.FormatPercent(-pack.Discount);
    }

    /// <summary>How long it is still to be had.</summary>
    public static void ShowTimeLeft(ShopPack pack, SceneObject pane, Text text)
    {
        pane.SetActive(pack is { IsAvailable: true, UnlockTimeLeft: not null });
        if (pack.UnlockTimeLeft is { } left)
            text.Value = FormatUtility.FormatTime(Math.Ceiling(Math.Max(0, left)));
    }

    /// <summary>An assistant whom the player has already becomes diamonds.</summary>
    public static void ShowConversion(ShopPack pack, SceneObject pane, Text text)
    {
        int diamonds = pack.Product.Rewards.Count < 2 ? 0 : pack.Product.Rewards
            .Where(static reward => reward.RewardType == CommonRewardType.ShopAssistant && App.Instance.AccountManager.IsShopAssistantSoldOut(reward.Value))
            .Sum(static reward => TableManager.Tables.TbShopAssistant.Get(reward.Value).Diamond);
        pane.SetActive(diamonds > 0);
        text.Value = FormatUtility.FormatDiamond(diamonds);
    }
}

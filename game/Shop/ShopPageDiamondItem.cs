namespace Festival.Game.Shop;

/// <summary>Diamonds in a pocket.</summary>
public sealed class ShopPageDiamondItem : Component
{
    public Text textDiamond = null!;
    public SceneObject paneBonus = null!;
    public Text textDiamondBonus = null!;
    public StoreButton btnBuy = null!;
    public SceneObject? btnPurchased;

    public void Show(ShopPack pack, Action<OnPurchaseSuccessEvent>? onSuccess = null)
    {
        int bonus = App.Instance.ShopManager.GetIapBuyCount(pack.Product.IapId) == 0 ? pack.Product.FirstBonusDiamond : 0;
        textDiamond.Value = FormatUtility.FormatDiamond(pack.Product.Rewards[0].Value);
        paneBonus.SetActive(bonus > 0);
        textDiamondBonus.Value = $"+{FormatUtility.FormatDiamond(bonus)}";
        btnBuy.Offer(pack.Product.IapId, pack.Id, onSuccess);
        btnBuy.Object.SetActive(!pack.IsSoldOut);
        btnPurchased?.SetActive(pack.IsSoldOut);
    }
}

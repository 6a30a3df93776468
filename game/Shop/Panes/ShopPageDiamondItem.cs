namespace Festival.Game.Shop;

/// <summary>Diamonds in a pocket.</summary>
public sealed class ShopPageDiamondItem : Component
{
    public Text textDiamond = null!;
    public SceneObject paneBonus = null!;
    public Text textDiamondBonus = null!;
    public StoreButton btnBuy = null!;
    public SceneObject? btnPurchased;

    public void Show(ShopPack pack)
    {
        textDiamond.Value = FormatUtility.FormatDiamond(pack.Product.Rewards[0].Value);
        paneBonus.SetActive(pack.FirstBonus > 0);
        textDiamondBonus.Value = $"+{FormatUtility.FormatDiamond(pack.FirstBonus)}";
        btnBuy.Offer(pack.Product.IapId, pack.Id);
        btnBuy.Object.SetActive(!pack.IsSoldOut);
        btnPurchased?.SetActive(pack.IsSoldOut);
    }
}

namespace Festival.Game.Shop;

/// <summary>Says how many diamonds are missing to a price, and where some are.</summary>
public sealed class ShopDiamondsPopupPage : DataPage<ShopDiamondsPopupPage, int>
{
    public Button BtnClose = null!;
    public Button BtnGoToShop = null!;
    public Text TextStillNeedValue = null!;
    public ShopPageDiamondItem DiamondItemLeft = null!;
    public ShopPageDiamondItem DiamondItemRight = null!;
    public PopBottomPacks BottomPackPlaceHolder = null!;

    private static ShopManager Shop => App.Instance.ShopManager;

    /// <summary>Leaves everything for the counter with the diamonds.</summary>
    public static void GoToShop()
    {
        SingerUIUtility.CloseAllPageExceptMainPage();
        Shop.EnterShopPage(ShopPageTagId.Currency);
    }

    protected override void Awake()
    {
        CloseBy(BtnClose);
        BtnGoToShop.OnTap(GoToShop);
        // Also from the strip below: whatever was bought, the player wants to get on.
        this.Listen<OnPurchaseSuccessEvent>(_ => Close());
    }

    protected override void OnOpenBefore()
    {
        long missing = Math.Max(0, Data - App.Instance.AccountManager.GetDiamond);
        TextStillNeedValue.Value = FormatUtility.FormatDiamond(missing);
        var packs = Shop.GetDiamondPacks(missing);
        Show(DiamondItemLeft, packs.ElementAtOrDefault(0));
        Show(DiamondItemRight, packs.ElementAtOrDefault(1));
        BottomPackPlaceHolder.UpdateStates();
    }

    private static void Show(ShopPageDiamondItem place, ShopPack? pack)
    {
        place.Object.SetActive(pack != null);
        if (pack != null)
            place.Show(pack);
    }
}

namespace Festival.Game.Shop;

/// <summary>Keys that a draw asks for and the player does not have.</summary>
/// <param name="Needed">By the whole draw.</param>
/// <param name="Price">Of one key.</param>
public readonly record struct MissingKeys(CommonRewardType Key, int Needed, GameCurrencyNum Price)
{
    public int Count => (int)Math.Max(0, Needed - App.Instance.AccountManager.GetGachaKey(Key));
}

/// <summary>Sells the missing keys for diamonds, and diamonds.</summary>
public sealed class ShopGachaPopupPage : DataPage<ShopGachaPopupPage, MissingKeys>
{
    public Button BtnClose = null!;
    public Button BtnGoToShop = null!;
    public Text TextStillNeedValue = null!;
    public Image GachaImage = null!;
    public ShopPageGachaItem GachaItemLeft = null!;
    public ShopPageDiamondItem DiamondItemRight = null!;
    public PopBottomPacks BottomPackPlaceHolder = null!;

    protected override void Awake()
    {
        CloseBy(BtnClose);
        BtnGoToShop.OnTap(ShopDiamondsPopupPage.GoToShop);
        this.Listen<OnPurchaseSuccessEvent>(_ => Leave());
    }

    protected override void OnOpenBefore()
    {
        TextStillNeedValue.Value = Data.Count.ToString();
        GachaImage.Source = RewardManager.GetRewardIconPath(Data.Key);
        GachaItemLeft.Show(Data, Leave);
        var diamonds = App.Instance.ShopManager.GetDiamondPacks((long)Data.Price.Num * Data.Count - App.Instance.AccountManager.GetDiamond).FirstOrDefault();
        DiamondItemRight.Object.SetActive(diamonds != null);
        if (diamonds != null)
            DiamondItemRight.Show(diamonds);
        BottomPackPlaceHolder.UpdateStates();
    }

    private void Leave() => Close();
}

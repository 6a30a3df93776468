namespace Festival.Game.Gacha;

/// <summary>Offers another box of the kind that has just been opened, in the one way that fits.</summary>
public sealed class GachaBoxAgainPane : Component
{
    public Button btnFree = null!;
    public AdPayButtons Payment = null!;
    public Button btnDiamond = null!;
    public Text textDiamond = null!;
    public Button btnKey = null!;
    public Image iconKey = null!;
    public Text textKey = null!;

    private BoxMode _mode;

    public event Action<GachaBoxReveal>? Opened;

    private static ShopManager Shop => App.Instance.ShopManager;
    private static AccountManager Account => App.Instance.AccountManager;

    public void Show(BoxMode mode)
    {
        _mode = mode;
        bool isFree = mode == BoxMode.BoxBFree && Shop.IsNoAdGachaBoxReady, isForAdvert = mode == BoxMode.BoxBFree && !isFree && Shop.AdGachaBoxCount > 0;
        var price = mode is BoxMode.BoxB or BoxMode.BoxA or BoxMode.BoxS ? ShopManager.PriceOf(mode) : null;
        bool hasKey = price != null && Account.IsGachaKeyEnough(price.GachaKeyType, 1);
        btnFree.SetActive(isFree);
        Payment.Object.SetActive(isForAdvert);
        btnKey.SetActive(hasKey);
        btnDiamond.SetActive(price != null && !hasKey);
        Object.SetActive(isFree || isForAdvert || price != null);
        if (isForAdvert)
            Payment.Show(VideoSceneId.FreeGachaBoxAgain);
        if (price == null)
            return;
        textDiamond.Value = FormatUtility.FormatDiamond(price.DiamondCost);
        SingerUIUtility.ChangeButtonInteractable(btnDiamond, Account.IsDiamondEnough(price.DiamondCost));
        textKey.Value = FormatUtility.FormatDiamond(Account.GetGachaKey(price.GachaKeyType));
        iconKey.Source = $"key{price.GachaKeyType}";
    }

    protected override void Awake()
    {
        btnFree.Clicked += () => Open(Shop.OpenFreeGachaBox());
        btnKey.Clicked += () => Open(Shop.BuyGachaBox(_mode));
        btnDiamond.Clicked += () => Open(Shop.BuyGachaBox(_mode));
        Payment.Paid += () => Open(Shop.OpenAdGachaBox());
    }

    private void Open(GachaBoxMusicianInfo? musician)
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        // Who pays for one after the other doesn't wait for the box each time.
        if (musician is { } info)
            Opened?.Invoke(new(info, _mode, IsAgain: _mode != BoxMode.BoxBFree));
    }
}

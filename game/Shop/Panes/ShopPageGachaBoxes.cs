namespace Festival.Game.Shop;

/// <summary>Boxes with a musician each, where the game has no auditions.</summary>
public sealed class ShopPageGachaBoxes : ShopPagePaneCellItem
{
    public List<ShopPageGachaBox> boxes = null!;
    public ShopPageFreeBox freeBox = null!;

    private static ShopPageFreeBox.State Offer => new(Shop.IsNoAdGachaBoxReady, Shop.AdGachaBoxCount, AdParamConfig.Instance.AdGachaBoxCount);

    protected override void Awake()
    {
        freeBox.Opened += () => Open(Shop.OpenFreeGachaBox());
        freeBox.Paid += () => Open(Shop.OpenAdGachaBox());
        Object.RefreshEvery(1, () => freeBox.Follow(Offer, VideoSceneId.FreeGachaBox, Shop.NextGachaBoxSeconds));
    }

    protected override void Refresh()
    {
        freeBox.Show(Offer, VideoSceneId.FreeGachaBox, Shop.NextGachaBoxSeconds);
        for (int i = 0; i < boxes.Count; i++)
            boxes[i].Show((BoxMode)i);
    }

    private void Open(GachaBoxMusicianInfo? musician)
    {
        if (musician is { } found)
            App.Instance.GachaManager.Reveal(new GachaBoxReveal(found, BoxMode.BoxBFree));
        Refresh();
        Shop.UpdateMainPageShopRedDot();
    }
}

/// <summary>One of them, for a key or for diamonds.</summary>
public sealed class ShopPageGachaBox : Component
{
    public Image imageBox = null!;
    public Text textName = null!;
    public Button btnBuy = null!;
    public Image imagePrice = null!;
    public Text textPrice = null!;

    private BoxMode _box;

    public void Show(BoxMode box)
    {
        _box = box;
        var price = ShopManager.PriceOf(box);
        bool hasKey = App.Instance.AccountManager.IsGachaKeyEnough(price.GachaKeyType, 1);
        imageBox.Source = GachaSystemConfig.Instance.GachaIconDict[price.GachaBoxType].Address;
        textName.Value = UiUtility.GetText(TableManager.Tables.TbGachaPool.DataList.Find(pool => pool.GachaBoxType == price.GachaBoxType)!.NameIdt);
        imagePrice.Source = hasKey ? $"key{price.GachaKeyType}" : "diamond";
        textPrice.Value = hasKey ? "1" : FormatUtility.FormatDiamond(price.DiamondCost);
    }

    protected override void Awake() => btnBuy.OnTap(OnClick);

    private void OnClick()
    {
        if (App.Instance.ShopManager.BuyGachaBox(_box) is { } musician)
            App.Instance.GachaManager.Reveal(new GachaBoxReveal(musician, _box));
        Show(_box);
    }
}

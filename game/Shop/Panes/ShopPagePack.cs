namespace Festival.Game.Shop;

/// <summary>A pack on the shelf, or below another page.</summary>
public sealed class ShopPagePack : ShopPagePaneCellItem
{
    public Text textName = null!;
    public Image imagePack = null!;
    public Text textDiscount = null!;
    public SceneObject paneDiscount = null!;
    public SceneObject paneTimeLeft = null!;
    public Text textTimeLeft = null!;
    public SceneObject paneConvert = null!;
    public Text textConvertDiamond = null!;
    public List<IconTextUIGroup> items = null!;
    public StoreButton btnBuy = null!;
    public SceneObject btnPurchased = null!;

    private ShopPack? _pack;

    protected override void Awake() => Object.RefreshEvery(1, ShowTimeLeft);

    protected override void Refresh()
    {
        var entry = TableManager.Tables.TbShopGiftPackConfig.Get(Pane.DataTableId);
        var pack = _pack = Shop.FindPack(entry.GiftPackId!.Value)!;
        textName.Value = UiUtility.GetText(entry.NameIdt);
        imagePack.Source = entry.IconPrefab;
        IconTextUIGroup.Show(items, pack.Product.Rewards);
        PackView.ShowDiscount(pack, paneDiscount, textDiscount);
        PackView.ShowConversion(pack, paneConvert, textConvertDiamond);
        btnBuy.Object.SetActive(!pack.IsSoldOut);
        btnPurchased.SetActive(pack.IsSoldOut);
        btnBuy.Offer(pack.Product.IapId, pack.Id);
        ShowTimeLeft();
    }

    private void ShowTimeLeft()
    {
        if (_pack != null)
            PackView.ShowTimeLeft(_pack, paneTimeLeft, textTimeLeft);
    }
}

namespace Festival.Game.Shop;

/// <summary>Offers one pack by itself. It has a page id for each pack that may open so.</summary>
public sealed class GiftPackPopPage : UIPage
{
    public Button btnClose = null!;
    public StoreButton btnBuy = null!;
    public Text textDiscount = null!;
    public SceneObject paneDiscount = null!;
    public SceneObject paneTimeLeft = null!;
    public Text textTimeLeft = null!;
    public SceneObject paneConvert = null!;
    public Text textConvertDiamond = null!;
    public List<IconTextUIGroup> items = null!;

    private ShopPack? _pack;

    protected override void Awake()
    {
        CloseBy(btnClose);
        Object.RefreshEvery(1, ShowWhatIsLeft);
    }

    protected override void OnOpenBefore()
    {
        _pack = App.Instance.ShopManager.Packs.FirstOrDefault(pack => pack.Info.Page == ID) ?? throw new InvalidOperationException($"No pack of this map belongs to {ID}.");
        IconTextUIGroup.Show(items, _pack.Product.Rewards);
        PackView.ShowDiscount(_pack, paneDiscount, textDiscount);
        PackView.ShowConversion(_pack, paneConvert, textConvertDiamond);
        btnBuy.Offer(_pack.Product.IapId, _pack.Id, OnBought);
        ShowWhatIsLeft();
    }

    /// <summary>Its time may run out while somebody reads.</summary>
    private void ShowWhatIsLeft()
    {
        if (_pack == null)
            return;
        PackView.ShowTimeLeft(_pack, paneTimeLeft, textTimeLeft);
        SingerUIUtility.ChangeButtonInteractable(btnBuy.Button, _pack.IsAvailable);
    }

    protected override void OnCloseAfter()
    {
        // Where it can be found again.
        if (_pack is { IsAvailable: true } pack && ExternalDisplayShopPackItem.Find(pack) is { } icon)
            App.Instance.FlyItemHelper.FlyItem(FlyEffectsType.Note, btnClose.Object, icon);
    }

    private void OnBought(OnPurchaseSuccessEvent e) => Close();
}

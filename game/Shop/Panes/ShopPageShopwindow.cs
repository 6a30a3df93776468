namespace Festival.Game.Shop;

/// <summary>The shop window, and an advert that puts others into it.</summary>
public sealed class ShopPageShopwindow : ShopPagePaneCellItem
{
    public List<ShopPageShopwindowItem> musicians = null!;
    public List<ShopWindowItemFragment> fragments = null!;
    public Text textDiscountCd = null!;
    public Text textAdRefreshCount = null!;
    public AdPayButtons Payment = null!;

    protected override void Awake()
    {
        Payment.Paid += OnPaid;
        Object.RefreshEvery(1, CheckRefresh);
    }

    protected override void Refresh()
    {
        for (int i = 0; i < musicians.Count; i++)
            musicians[i].Show(i, Refresh);
        for (int i = 0; i < fragments.Count; i++)
            fragments[i].Show(i);
        textDiscountCd.Value = UiUtility.GetText("Shop_Gacha_Window_Tips", Shop.ShopwindowDiscountCd);
        textAdRefreshCount.Value = $"{Shop.ShopwindowAdRefreshCount}/{AdParamConfig.Instance.ShopwindowAdRefreshDailyCount}";
        Payment.Object.SetActive(Shop.ShopwindowAdRefreshCount > 0);
        Payment.Show(VideoSceneId.RefreshShopwindow);
    }

    private void CheckRefresh()
    {
        if (Shop.GetShopwindowAutoRefreshCd() > 0)
            return;
        Shop.CheckShopwindowRefresh();
        Refresh();
    }

    private void OnPaid()
    {
        Shop.RefreshShopwindowForAdvert();
        Refresh();
    }
}

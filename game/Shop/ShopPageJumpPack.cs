namespace Festival.Game.Shop;

/// <summary>Leads to an offer that has a page of its own.</summary>
public sealed class ShopPageJumpPack : ShopPagePaneCellItem
{
    public UIPageId jumpPage;
    public Text diamondValueText = null!;
    public SceneObject redDotImage = null!;

    private int Worth => jumpPage switch
    {
        UIPageId.GrowthFundPage => WorthOf(App.Instance.SimManager.GrowthFund),
        UIPageId.WorldTourFundPage => WorthOf(App.Instance.SimManager.WorldTourFund),
        _ => StoreConfig.Instance.WeeklyPackDiamondValue,
    };

    protected override void Awake() => GetComponent<Button>()!.OnTap(OnJumpClick);

    protected override void Refresh()
    {
        diamondValueText.Value = FormatUtility.FormatDiamond(Worth);
        redDotImage.SetActive(jumpPage == UIPageId.WeeklyPackPage && App.Instance.AccountManager.HasWeeklyPackRewardCanGet());
    }

    private static int WorthOf(MapFund fund) => fund.Offer.BaseDiamondValue + fund.Offer.AdvancedDiamondValue;

    private void OnJumpClick() => App.Instance.UIManager.OpenPage(jumpPage);
}

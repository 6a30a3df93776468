namespace Festival.Game.Shop;

/// <summary>Leads to an offer that has a page of its own.</summary>
public sealed class ShopPageJumpPack : ShopPagePaneCellItem
{
    public UIPageId jumpPage;
    public Text diamondValueText = null!;
    public SceneObject redDotImage = null!;

    /// <summary>Light runs over the picture while a week of presents is on.</summary>
    public SceneObject lightAnim = null!;

    /// <summary>What a week of presents brings at once; none on the other rows.</summary>
    public List<IconTextUIGroup> iapRewards = [];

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
        bool isWeek = jumpPage == UIPageId.WeeklyPackPage;
        redDotImage.SetActive(isWeek && App.Instance.AccountManager.HasWeeklyPackRewardCanGet());
        lightAnim.SetActive(isWeek && App.Instance.AccountManager.IsWeeklyPackBuffActive());
        if (isWeek)
            WeeklyPackPage.ShowContents(iapRewards);
    }

    private static int WorthOf(MapFund fund) => fund.Offer.BaseDiamondValue + fund.Offer.AdvancedDiamondValue;

    private void OnJumpClick() => App.Instance.UIManager.OpenPage(jumpPage);
}

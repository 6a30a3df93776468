namespace Festival.Game.TimedEvents;

/// <summary>A washing line for every day of the first week, with three shirts on each.</summary>
public sealed class SevenDaySignInPage : UIPage
{
    public Button uiCloseButton = null!;
    public ShopPageTopInfo uiShopPageTopInfo = null!;
    public VirtualList rowList = null!;
    public SceneObject BuyPane = null!;
    public StoreButton uiBuyButton = null!;
    public Button superTicketButton = null!;

    /// <summary>The yellow shirts are the player's.</summary>
    public Sequence unlockAnim = null!;

    private static SevenDaySignInManager SignIn => App.Instance.SevenDaySignInManager;

    internal static void OfferShirts() => App.Instance.UIManager.OpenPage(UIPageId.SevenDaySignInPurchasePopPage);

    protected override void Awake()
    {
        CloseBy(uiCloseButton);
        superTicketButton.OnTap(OfferShirts);
        this.Listen<SevenDaySignInManager.SevenDaySignInRewardGetEvent>(OnTaken);
        this.Listen<SevenDaySignInManager.SevenDaySignInDayUpdateEvent>(OnNewDay);
    }

    protected override void OnOpenBefore()
    {
        uiShopPageTopInfo.UpdateStates();
        ShowDays();
        int free = SignIn.GetFreeRewardIndex();
        rowList.ScrollToIndex(free >= 0 ? free : Math.Min(SignIn.CurrentSignInDay, SevenDaySignInManager.Days.Count) - 1);
    }

    protected override void OnOpenAfter()
    {
        if (SevenDaySignInManager.Days.Exists(static day => SignIn.CanTake(day, SignInRewardType.WatchAd)))
            AnalyticsManager.OnRewardVideoBtnShow(VideoSceneId.SevenDaySignInWatchAdReward);
    }

    private void ShowDays()
    {
        int days = SevenDaySignInManager.Days.Count;
        rowList.Show(days + (SignIn.IsCurrentDailyRewardLooped ? 1 : 0), Fill, index => index < days ? "signInLine" : "signInEveryDay");
        BuyPane.SetActive(!SignIn.IsSevenDaySignInPurchased);
        uiBuyButton.Announce(IAPId.SevenDaySignInExtraReward, OfferShirts);
    }

    private static void Fill(SceneObject cell, int index)
    {
        if (index < SevenDaySignInManager.Days.Count)
            cell.GetComponent<SevenDaySignInRewardGroupCell>()!.SetData(SevenDaySignInManager.Days[index]);
        else
            cell.GetComponent<SevenDaySignInEveryDayInfo>()!.RefreshData();
    }

    private void OnNewDay(SevenDaySignInManager.SevenDaySignInDayUpdateEvent e) => ShowDays();

    private void OnTaken(SevenDaySignInManager.SevenDaySignInRewardGetEvent e)
    {
        if (BuyPane.ActiveSelf && SignIn.IsSevenDaySignInPurchased)
            unlockAnim.Restart();
        BuyPane.SetActive(!SignIn.IsSevenDaySignInPurchased);
        rowList.Refresh();
    }
}

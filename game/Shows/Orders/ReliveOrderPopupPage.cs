namespace Festival.Game.Shows;

/// <summary>Asks whether another client shall come: free a few times a day, then for an advert, then not before midnight.</summary>
public sealed class ReliveOrderPopupPage : DataPage<ReliveOrderPopupPage, ReliveOrderSlot>
{
    public Text TextContext = null!;
    public SceneObject RectTimeUnit = null!;
    public Text TextTimeLeft = null!;
    public Button BtnCancel = null!;
    public Button BtnNormalConfirm = null!;
    public Button BtnRunOut = null!;
    public AdPayButtons Payment = null!;

    private ShownSeconds _shownSeconds;
    private (int Free, int Adverts) _left;

    private static ReliveOrderManager Orders => App.Instance.ReliveOrderManager;
    private static ReliveOrderConfig Config => ReliveOrderConfig.Instance;

    protected override void Awake()
    {
        CloseBy(BtnCancel, BtnRunOut);
        BtnNormalConfirm.OnTap(() => Confirm(isAdsRefresh: false));
        Payment.Paid += () => Confirm(isAdsRefresh: true);
    }

    protected override void OnOpenBefore() => Refresh();

    protected override void Update()
    {
        // Midnight brings new ones, also to whoever is waiting for it here.
        if (_left != (Orders.FreeOrderRefreshTimesLeft, Orders.AdsOrderRefreshTimesLeft))
            Refresh();
        if (RectTimeUnit.ActiveSelf && _shownSeconds.Follow(Orders.OrderRefreshTimeLeft, out int seconds))
            TextTimeLeft.Value = FormatUtility.FormatTime(seconds);
    }

    private void Refresh()
    {
        var (free, adverts) = _left = (Orders.FreeOrderRefreshTimesLeft, Orders.AdsOrderRefreshTimesLeft);
        bool isFree = free > 0, isAdvert = !isFree && adverts > 0, isRunOut = !isFree && !isAdvert;
        TextContext.Value = isAdvert
            ? UiUtility.GetText("OrderRefresh_Txt_Ad", adverts, Config.AdsRefreshOrderTimesInDay)
            : UiUtility.GetText("OrderRefresh_Txt_Free", Math.Max(0, free), Config.FreeRefreshOrderTimesInDay);
        BtnCancel.SetActive(!isRunOut);
        BtnNormalConfirm.SetActive(isFree);
        Payment.Object.SetActive(isAdvert);
        Payment.Show(VideoSceneId.ReliveOrder_AdsRefreshOrder);
        BtnRunOut.SetActive(isRunOut);
        RectTimeUnit.SetActive(isRunOut);
        _shownSeconds = default;
    }

    private void Confirm(bool isAdsRefresh)
    {
        Data.Exchange(isAdsRefresh);
        Close();
    }
}

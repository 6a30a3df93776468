using static Festival.Game.WorldTour.WorldTourManager;

namespace Festival.Game.WorldTour;

/// <summary>Lets a concert end at once, for diamonds or an advert.</summary>
public sealed class WorldTourSkipPopupPage : DataPage<WorldTourSkipPopupPage, ShowActionModel>
{
    public Button BtnCancel = null!;
    public Text TextTimeRemain = null!;
    public Button BtnAd = null!;
    public Text AdsCount = null!;
    public Text AdsDesc = null!;
    public Button BtnComplete = null!;
    public Text TextDiamondsCost = null!;

    private int _shownSeconds;

    private static WorldTourManager Tour => App.Instance.WorldTourManager;

    protected override void Awake()
    {
        CloseBy(BtnCancel);
        BtnAd.OnTap(OnAdClick);
        BtnComplete.OnTap(OnCompleteClick);
    }

    protected override void OnEnable() => MessageSystem.Register<WorldTourShowActionTimeUpEvent>(OnTimeUp);
    protected override void OnDisable() => MessageSystem.UnRegister<WorldTourShowActionTimeUpEvent>(OnTimeUp);

    protected override void OnOpenBefore()
    {
        bool hasAdverts = Tour.CheckHaveWorldTourSkipAds;
        AdsCount.Value = Tour.GetWorldTourSkipAdsProcessText;
        AdsDesc.Value = UiUtility.GetText(hasAdverts ? "DevZoneBuildPage_FinishFree" : "Common_Tips_Noads");
        SingerUIUtility.ChangeButtonInteractable(BtnAd, hasAdverts);
        _shownSeconds = -1;
        Update();
    }

    protected override void Update()
    {
        int seconds = (int)Math.Ceiling(Data.RemainRealTimeSeconds);
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        TextTimeRemain.Value = FormatUtility.FormatTime(seconds);
        TextDiamondsCost.Value = FormatUtility.FormatDiamond(Tour.EvaluateSkipDiamondsCost(Data));
    }

    private void OnCompleteClick()
    {
        if (Tour.SkipShowAction(Data))
            Close();
        else
            GameMessageManager.ShowRefusal("Ui_RequirementTip_Diamond");
    }

    private void OnAdClick()
    {
        var (adverts, account) = (App.Instance.AdManager, App.Instance.AccountManager);
        bool isTicket = !account.IsNoAds() && account.IsAdTicketEnough(1);
        if (!isTicket && !adverts.HasVideo)
            GameMessageManager.ShowRefusal(GameMessageConfig.Instance.HintToast_AdNotLoadIdt);
        adverts.ShowRewardVideo(VideoSceneId.WorldTourSkipAds, OnAdvertWatched, isTicket, Data);
    }

    private void OnAdvertWatched(object? show)
    {
        if (Tour.SkipShowActionByAd((ShowActionModel)show!))
            App.Instance.UIManager.TryClosePage(ID);
    }

    private void OnTimeUp(WorldTourShowActionTimeUpEvent e)
    {
        if (e.ActionId == Data.Id && Step is PageStep.Open or PageStep.Arriving)
            Close();
    }
}

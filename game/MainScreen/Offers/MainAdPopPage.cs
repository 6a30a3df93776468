namespace Festival.Game.MainScreen;

/// <summary>A boost for a short video, an advert ticket or, for players without adverts, for nothing.</summary>
public sealed class MainAdPopPage : UIPage
{
    private const int RefusalMessageId = 2;

    public Button closeBtn = null!;
    public Button btnAd = null!;
    public Button btnAdTicket = null!;
    public Button btnSkipAd = null!;
    public Text textAdTicket = null!;
    public Text textValue = null!;

    private UIRefresh _adUIRefresh = null!;
    private Action _onVideoReward = null!;
    private Action<bool> _onPageClose = null!;
    private bool _isRewarded;

    private VideoSceneId Scene => ID switch
    {
        UIPageId.ExCashPage => VideoSceneId.ExCash,
        UIPageId.QuickPassPage => VideoSceneId.QuickPass,
        UIPageId.ExCustomerPage => VideoSceneId.ExCustomer,
        UIPageId.ExGachaBoxPage => VideoSceneId.FreeGachaBox,
        UIPageId.AutoCollectStarPage => VideoSceneId.AutoCollectStar,
        _ => throw new InvalidOperationException($"{ID} offers nothing for an advert."),
    };

    /// <param name="value">What the boost brings.</param>
    /// <param name="onVideoReward">The player has paid for it.</param>
    /// <param name="onPageClose">The page has gone; tells whether he had paid.</param>
    public void Offer(string value, Action onVideoReward, Action<bool> onPageClose)
    {
        textValue.Value = value;
        (_onVideoReward, _onPageClose, _isRewarded) = (onVideoReward, onPageClose, false);
    }

    protected override void Awake()
    {
        closeBtn.Clicked += OnCloseClick;
        btnAd.Clicked += () => Pay(isAdTicket: false);
        btnSkipAd.Clicked += () => Pay(isAdTicket: false);
        btnAdTicket.Clicked += OnAdTicketClick;
        _adUIRefresh = btnAd.Object.GetOrAddComponent<UIRefresh>();
        _adUIRefresh.Callback = UpdateAdBtn;
    }

    protected override void OnOpenBefore()
    {
        AudioManager.PlaySound(AudioClipName.BuildPopUp);
        var account = App.Instance.AccountManager;
        bool isFree = account.IsNoAds(), hasTicket = !isFree && account.IsAdTicketEnough(1);
        btnSkipAd.SetActive(isFree);
        btnAdTicket.SetActive(hasTicket);
        btnAd.SetActive(!isFree && !hasTicket);
        textAdTicket.Value = $"{FormatUtility.FormatDiamond(account.GetAdTicket)}/1";
        UpdateAdBtn();
    }

    protected override void OnCloseAfter() => _onPageClose(_isRewarded);

    protected override bool OnMobileNativeBackEvent()
    {
        OnCloseClick();
        return false;
    }

    private void UpdateAdBtn() => SingerUIUtility.ChangeButtonInteractable(btnAd, App.Instance.AdManager.HasVideo);

    private void OnAdTicketClick()
    {
        App.Instance.AccountManager.CostAdTicket(1);
        Pay(isAdTicket: true);
    }

    private void Pay(bool isAdTicket)
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        if (!isAdTicket && !App.Instance.AdManager.HasVideo)
            GameMessageManager.AddHintToast(new(DescriptionIdt: GameMessageConfig.Instance.HintToast_AdNotLoadIdt, MessageId: RefusalMessageId));
        App.Instance.AdManager.ShowRewardVideo(Scene, OnPaid, isAdTicket);
    }

    private void OnPaid(object? param)
    {
        if (_isRewarded)
            return;
        _isRewarded = true;
        _onVideoReward();
        Close();
    }

    private void OnCloseClick()
    {
        AudioManager.PlaySound(AudioClipName.CloseUI);
        Close();
    }
}

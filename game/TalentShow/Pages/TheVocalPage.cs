namespace Festival.Game.TalentShow;

/// <summary>The Wobbly Stage from the outside: seasons, the tape stall and tasks.</summary>
public sealed class TheVocalPage : UIPage
{
    private enum Tag { Task, Show, Shop }

    private const float TipSeconds = 1.5f;

    public Button BtnClose = null!;
    public CorvaneNumberRoller RollerTicket = null!;
    public CorvaneNumberRoller RollerDiamond = null!;
    public CorvaneNumberRoller RollerCredit = null!;
    public Button AddTickeAdsBtn = null!;
    public Button BtnShowTimeleft = null!;

    /// <summary>How long until the next ticket: always without one, otherwise for a moment when asked.</summary>
    public SceneObject TimeLeftPanel = null!;
    public Text TextNextTicket = null!;

    // In the order of the tabs.
    public List<Button> Tabs = [];
    public List<SceneObject> Selected = [];
    public List<SceneObject> SubPages = [];
    public SceneObject TaskRedPoint = null!;
    public SceneObject ShopRedpoint = null!;

    private Tag _tag;
    private float _tipLeft;

    private static TheVocalManager Talent => App.Instance.TheVocalManager;
    private static AccountManager Account => App.Instance.AccountManager;

    protected override void Awake()
    {
        CloseBy(BtnClose);
        AddTickeAdsBtn.Clicked += OnAddTicketClick;
        BtnShowTimeleft.Clicked += OnTimeLeftClick;
        for (int i = 0; i < Tabs.Count; i++)
        {
            var tag = (Tag)i;
            Tabs[i].Clicked += () => OnTabClick(tag);
        }
        var refresh = Object.GetOrAddComponent<UIRefresh>();
        (refresh.Duration, refresh.Callback) = (0.5f, Refresh);
    }

    protected override void OnEnable() => MessageSystem.Register<CurrencyChangedEvent>(OnCurrencyChanged);
    protected override void OnDisable() => MessageSystem.UnRegister<CurrencyChangedEvent>(OnCurrencyChanged);

    protected override void OnOpenBefore()
    {
        AudioManager.PlaySound(AudioClipName.BuildPopUp);
        App.Instance.UIManager.TryClosePage(UIPageId.TopInfoPage);
        RollerTicket.SetNum(Account.GetShowTicket);
        RollerDiamond.SetNum(Account.GetDiamond);
        RollerCredit.SetNum(Account.GetTape);
        SwitchTag(Tag.Show);
    }

    protected override void OnOpenAfter() => Talent.OpenTheVocalReward();

    protected override void OnCloseBefore() => SingerUIUtility.TryShowTopInfoPage();

    protected override void Update() => _tipLeft -= Time.UnscaledDelta;

    private void SwitchTag(Tag tag)
    {
        _tag = tag;
        for (int i = 0; i < Tabs.Count; i++)
        {
            Selected[i].SetActive(i == (int)tag);
            SubPages[i].SetActive(i == (int)tag);
        }
        Refresh();
    }

    private void Refresh()
    {
        TaskRedPoint.SetActive(Talent.IsTaskHaveRedPoint);
        ShopRedpoint.SetActive(_tag != Tag.Shop && Talent.IsShopHaveRedPoint);
        TimeLeftPanel.SetActive(Account.GetShowTicket == 0 || _tipLeft > 0);
        if (TimeLeftPanel.IsActive)
            TextNextTicket.Value = UiUtility.GetText("TheVocal_ticket_title", FormatUtility.FormatTimeLocalize(Math.Ceiling(Talent.CurrentShowTicketRemainTime)));
    }

    private void OnTabClick(Tag tag)
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        SwitchTag(tag);
    }

    private void OnTimeLeftClick()
    {
        if (TheVocalManager.IsFullOfTickets)
            return;
        AudioManager.PlaySound(AudioClipName.ClickUI);
        _tipLeft = TipSeconds;
        Refresh();
    }

    private static void OnAddTicketClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Talent.OpenTicketOffer();
    }

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        if (e.type == CurrencyType.ShowTicket)
            RollerTicket.SetTarget(e.newValue);
        else if (e.type == CurrencyType.Diamond)
            RollerDiamond.SetTarget(e.newValue);
        else if (e.type == CurrencyType.Tape)
            RollerCredit.SetTarget(e.newValue);
        Refresh();
    }
}

namespace Festival.Game.TalentShow;

/// <summary>The Wobbly Stage from the outside: seasons, the tape stall and tasks.</summary>
public sealed class TheVocalPage : UIPage
{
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

    public Panes Panes = null!;
    public SceneObject Dock = null!;
    public Button BtnTask = null!;
    public Button BtnShow = null!;
    public Button BtnShop = null!;
    public SceneObject TaskSelect = null!;
    public SceneObject ShowSelect = null!;
    public SceneObject ShopSelect = null!;
    public SceneObject RectTaskSubPage = null!;
    public SceneObject RectShowSubPage = null!;
    public SceneObject RectShopSubPage = null!;
    public SceneObject TaskRedPoint = null!;
    public SceneObject ShopRedpoint = null!;

    private CurrencyCounters _purse = null!;
    private Tab[] _tabs = [];
    private float _tipLeft;

    private readonly record struct Tab(Button Button, SceneObject Selected, SceneObject SubPage);

    private static TheVocalManager Talent => App.Instance.TheVocalManager;
    private static AccountManager Account => App.Instance.AccountManager;

    protected override void Awake()
    {
        _purse = new((CurrencyType.ShowTicket, RollerTicket), (CurrencyType.Diamond, RollerDiamond), (CurrencyType.Tape, RollerCredit));
        CloseBy(BtnClose);
        AddTickeAdsBtn.OnTap(OnAddTicketClick);
        BtnShowTimeleft.Clicked += OnTimeLeftClick;
        _tabs = [new(BtnTask, TaskSelect, RectTaskSubPage), new(BtnShow, ShowSelect, RectShowSubPage), new(BtnShop, ShopSelect, RectShopSubPage)];
        foreach (var tab in _tabs)
            tab.Button.OnTap(() => Panes.Show(tab.SubPage));
        Panes.Changed += Refresh;
        Object.RefreshEvery(0.5f, Refresh);
        this.Listen<CurrencyChangedEvent>(OnCurrencyChanged);
    }

    protected override void OnOpenBefore()
    {
        App.Instance.UIManager.TryClosePage(UIPageId.TopInfoPage);
        _purse.Show();
        Panes.Show(RectShowSubPage);
    }

    protected override void OnOpenAfter() => Talent.OpenTheVocalReward();

    protected override void OnCloseBefore() => SingerUIUtility.TryShowTopInfoPage();

    protected override void Update() => _tipLeft -= Time.UnscaledDelta;

    private void Refresh()
    {
        foreach (var tab in _tabs)
            tab.Selected.SetActive(tab.SubPage.ActiveSelf);
        Dock.SetActive(!Panes.AreAllShown);
        TaskRedPoint.SetActive(Talent.IsTaskHaveRedPoint);
        ShopRedpoint.SetActive(!RectShopSubPage.ActiveSelf && Talent.IsShopHaveRedPoint);
        TimeLeftPanel.SetActive(Account.GetShowTicket == 0 || _tipLeft > 0);
        if (TimeLeftPanel.IsActive)
            TextNextTicket.Value = UiUtility.GetText("TheVocal_ticket_title", FormatUtility.FormatTimeLocalize(Math.Ceiling(Talent.CurrentShowTicketRemainTime)));
    }

    private void OnTimeLeftClick()
    {
        if (TheVocalManager.IsFullOfTickets)
            return;
        AudioManager.PlaySound(AudioClipName.ClickUI);
        _tipLeft = TipSeconds;
        Refresh();
    }

    private static void OnAddTicketClick() => Talent.OpenTicketOffer();

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        _purse.Follow(e);
        Refresh();
    }
}

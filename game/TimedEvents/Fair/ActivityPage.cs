namespace Festival.Game.TimedEvents;

/// <summary>The fair's board and its stall, under one striped roof.</summary>
public sealed class ActivityPage : UIPage
{
    public Button BtnClose = null!;
    public Text TextTitle = null!;
    public Text TextTimeLeft = null!;

    public Image ImgDailyCurrency = null!;
    public Image ImgChallengeCurrency = null!;
    public CorvaneNumberRoller RollerDailyCurrency = null!;
    public CorvaneNumberRoller RollerChallengeCurrency = null!;
    public CorvaneNumberRoller RollerCash = null!;
    public CorvaneNumberRoller RollerDiamond = null!;
    public CorvaneNumberRoller RollerGold = null!;

    public Panes Panes = null!;
    public Button BtnTask = null!;
    public SceneObject ImgTagSelectedBgTask = null!;
    public Text TextTagTask = null!;
    public SceneObject RectTaskSubPage = null!;
    public SceneObject RectTaskNotInTimeMask = null!;
    public VirtualList TaskGrid = null!;
    public SceneObject MoreTomorrow = null!;

    public Button BtnShop = null!;
    public SceneObject ImgTagSelectedBgShop = null!;
    public Text TextTagShop = null!;
    public SceneObject RectShopSubPage = null!;
    public SceneObject RectShopNotInTimeMask = null!;
    public VirtualList ShopGrid = null!;
    public Toggle TogglePrompt = null!;

    /// <summary>So few notes leave room on the board for somebody who says when there will be more.</summary>
    private const int FewNotes = 3;

    private const string TutorialFirstTaskCompleteBtnId = "活动_领取";

    private CurrencyCounters _purse = null!;
    private List<ActivityTaskModel> _tasks = [];

    /// <summary>Of the fair that the page shows; 0 between two of them.</summary>
    private int _fairId;

    private static ActivityManager Fair => App.Instance.ActivityManager;

    protected override void Awake()
    {
        _purse = new((CurrencyType.Cash, RollerCash), (CurrencyType.Diamond, RollerDiamond), (CurrencyType.Gold, RollerGold));
        CloseBy(BtnClose);
        BtnTask.OnTap(() => OnTabClick(isShop: false));
        BtnShop.OnTap(() => OnTabClick(isShop: true));
        Panes.Changed += ShowTabs;
        TogglePrompt.Changed += OnTogglePromptChanged;
        Object.RefreshEvery(1, UpdateTimeLeft);
        this.Listen<ActivityManager.ActivityChangeEvent>(OnChanged);
        this.Listen<CurrencyChangedEvent>(_purse.Follow);
    }

    protected override void OnOpenBefore()
    {
        _purse.Show();
        TogglePrompt.SetIsOnQuietly(Fair.IsPlayerEnableShopPrompt);
        ShowFair();
        Panes.Show(Fair.CurrentPhase == ActivityPhase.Running ? RectTaskSubPage : RectShopSubPage);
    }

    /// <summary>Coins of the fair fly from a note to their counter.</summary>
    internal void FlyCurrency(ActivityTaskModel task, SceneObject from)
    {
        var (kind, counter) = task.IsDaily ? (FlyEffectsType.ActivityDailyCurrency, ImgDailyCurrency) : (FlyEffectsType.ActivityChallengeCurrency, ImgChallengeCurrency);
        App.Instance.FlyItemHelper.FlyItem(kind, from, counter.Object, ShowCurrencies, picture: counter.Source);
    }

    /// <summary>What a task brings shows when it has arrived, what the stall takes at once.</summary>
    internal void ShowCurrencies()
    {
        RollerDailyCurrency.SetTarget(Fair.CurrentDailyCurrency);
        RollerChallengeCurrency.SetTarget(Fair.CurrentChallengeCurrency);
    }

    private void ShowFair()
    {
        _fairId = Fair.CurrentActivityInfo.Id;
        TextTitle.Value = UiUtility.GetText(Fair.CurrentActivityInfo.NameIdt);
        ImgDailyCurrency.Source = Fair.CurrentActivityInfo.DailyCurrencyIconPath;
        ImgChallengeCurrency.Source = Fair.CurrentActivityInfo.ChallengeCurrencyIconPath;
        RollerDailyCurrency.SetNum(Fair.CurrentDailyCurrency);
        RollerChallengeCurrency.SetNum(Fair.CurrentChallengeCurrency);
        _tasks = Fair.GetUIDisplayTaskModels();
        TaskGrid.Show<ActivityTaskGridCell>(_tasks.Count, FillTask);
        ShowMoreTomorrow();
        ShopGrid.Show<ActivityShopItemCell>(Fair.GetAllShopItemModels.Count, FillGoods);
        UpdateTimeLeft();
    }

    /// <summary>Nothing is left behind the shutters until the next fair comes.</summary>
    private void PackUp()
    {
        (_fairId, _tasks) = (0, []);
        TaskGrid.SetCount(0);
        ShowMoreTomorrow();
        ShopGrid.SetCount(0);
    }

    private void ShowMoreTomorrow() =>
        MoreTomorrow.SetActive(_tasks.Count <= FewNotes && Fair.CurrentPhase == ActivityPhase.Running && Fair.SecondsToNextPhase > AppTimeUtil.GetSecondsToNextDay());

    private void ShowTabs()
    {
        ImgTagSelectedBgTask.SetActive(RectTaskSubPage.ActiveSelf);
        TextTagTask.Color = RectTaskSubPage.ActiveSelf ? null : Theme.Current.ParseColor("cream");
        ImgTagSelectedBgShop.SetActive(RectShopSubPage.ActiveSelf);
        TextTagShop.Color = RectShopSubPage.ActiveSelf ? null : Theme.Current.ParseColor("cream");
        TogglePrompt.SetActive(RectShopSubPage.ActiveSelf);
        ShowPhase();
    }

    private void ShowPhase()
    {
        RectTaskNotInTimeMask.SetActive(Fair.CurrentPhase != ActivityPhase.Running);
        RectShopNotInTimeMask.SetActive(!Fair.IsBaseFunctionValid);
        UpdateTimeLeft();
    }

    private void UpdateTimeLeft() => TextTimeLeft.Value = FormatUtility.FormatTimeLocalize(Math.Floor(Fair.SecondsToNextPhase));

    private void FillTask(ActivityTaskGridCell cell, int index)
    {
        cell.Page = this;
        cell.SetData(_tasks[index]);
        if (index == 0 && _tasks[0].CurrPhase == DeedTaskPhase.WaitingComplete)
            cell.TutorialRefBtnComplete.RegisterId(TutorialFirstTaskCompleteBtnId);
    }

    private void FillGoods(ActivityShopItemCell cell, int index)
    {
        cell.Page = this;
        cell.SetData(Fair.GetAllShopItemModels[index]);
    }

    private void OnChanged(ActivityManager.ActivityChangeEvent e)
    {
        ShowPhase();
        if (!Fair.IsBaseFunctionValid)
        {
            PackUp();
            return;
        }
        if (Fair.CurrentActivityInfo.Id != _fairId)
        {
            ShowFair();
            return;
        }
        _tasks = Fair.GetUIDisplayTaskModels();
        TaskGrid.SetCount(_tasks.Count);
        ShowMoreTomorrow();
        ShopGrid.Refresh();
    }

    private void OnTabClick(bool isShop)
    {
        ShowCurrencies();
        Panes.Show(isShop ? RectShopSubPage : RectTaskSubPage);
    }

    private static void OnTogglePromptChanged(bool isOn)
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Fair.IsPlayerEnableShopPrompt = isOn;
    }
}

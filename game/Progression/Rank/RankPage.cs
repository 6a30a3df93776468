namespace Festival.Game.Progression;

/// <summary>The Hum Chart: who is how loud today, and what that brings.</summary>
public sealed class RankPage : UIPage
{
    private const float RefreshSeconds = 1;

    public Button BtnClose = null!;
    public Button BtnRankTips = null!;
    public Text TimeLeft = null!;
    public RankScroller RankScroller = null!;

    /// <summary>Hidden until assistants are for sale.</summary>
    public SceneObject ShopAssistant = null!;

    public RankPhasePanel PhasePanel = null!;
    public Button btnLadderGiftPhaseReward = null!;

    public Button BtnShowBigRewardArea = null!;
    public SceneObject BigRewardArea = null!;
    public CommonRewardItem BigRewardItem = null!;
    public Text BigRewardPoints = null!;
    public Button BtnCloseBigRewardArea = null!;
    public Sequence InBigRewardSequence = null!;
    public Sequence OutBigRewardSequence = null!;

    private static RankManager Ranks => App.Instance.RankManager;

    protected override void Awake()
    {
        CloseBy(BtnClose);
        BtnRankTips.Clicked += OnTipsClick;
        btnLadderGiftPhaseReward.Clicked += OnPhaseRewardClick;
        BtnShowBigRewardArea.Clicked += ShowBigReward;
        BtnCloseBigRewardArea.Clicked += HideBigReward;
        InBigRewardSequence.Completed += HideBigReward;
        OutBigRewardSequence.Completed += () => BigRewardArea.SetActive(false);
        var refresh = Object.GetOrAddComponent<UIRefresh>();
        (refresh.Duration, refresh.Callback) = (RefreshSeconds, RefreshTime);
    }

    protected override void OnEnable()
    {
        MessageSystem.Register<RankManager.RankFakerPlayerChangeEvent>(OnChanged);
        MessageSystem.Register<RankManager.PlayerScoreAddEvent>(OnChanged);
        MessageSystem.Register<RankManager.NewRankStartEvent>(OnChanged);
        MessageSystem.Register<RankManager.RankPhaseTakeRewardEvent>(OnChanged);
    }

    protected override void OnDisable()
    {
        MessageSystem.UnRegister<RankManager.RankFakerPlayerChangeEvent>(OnChanged);
        MessageSystem.UnRegister<RankManager.PlayerScoreAddEvent>(OnChanged);
        MessageSystem.UnRegister<RankManager.NewRankStartEvent>(OnChanged);
        MessageSystem.UnRegister<RankManager.RankPhaseTakeRewardEvent>(OnChanged);
    }

    protected override void OnOpenBefore()
    {
        App.Instance.UIManager.TryClosePage(UIPageId.TopInfoPage);
        App.Instance.AccountManager.CheckDay();
        BigRewardArea.SetActive(false);
        ShopAssistant.SetActive(false);
        RefreshTime();
        PhasePanel.Refresh();
        RankScroller.ShowFromStart(Ranks.GetRankModelList());
    }

    protected override void OnOpenAfter()
    {
        if (Ranks.CheckHaveRankReward())
            Ranks.CheckNeedOpenRankPage();
        else
            ShowBigReward();
    }

    protected override void OnCloseBefore() => SingerUIUtility.TryShowTopInfoPage();

    private void OnChanged<T>(T e)
    {
        PhasePanel.Refresh();
        RankScroller.RefreshData(Ranks.GetRankModelList());
    }

    private void RefreshTime() => TimeLeft.Value = FormatUtility.FormatTime(AppTimeUtil.GetSecondsToNextDay());

    private void ShowBigReward()
    {
        var reward = RankManager.GetBigRewardData();
        BigRewardItem.RefreshPanel(reward.RewardType, reward.RewardValue);
        BigRewardPoints.Value = UiUtility.GetText("RankPage_BigReward", reward.Points);
        BigRewardArea.SetActive(true);
        OutBigRewardSequence.Reset();
        InBigRewardSequence.Restart();
    }

    private void HideBigReward()
    {
        InBigRewardSequence.Kill();
        OutBigRewardSequence.Restart();
    }

    private void OnPhaseRewardClick() => Ranks.RankPhaseTakeReward(btnLadderGiftPhaseReward.Object);

    private static void OnTipsClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Ranks.EnterRankRewardTipsPopPage();
    }
}

namespace Festival.Game.Shop;

/// <summary>Sells one of the two better ribbons, and shows what hangs on it.</summary>
public sealed class BattlePassBuyPopPage : DataPage<BattlePassBuyPopPage, PassTrack>
{
    public Button closeBtn = null!;
    public Text titleText = null!;
    public SceneObject headPremium = null!;
    public SceneObject headLuxury = null!;
    public SceneObject rosettePremium = null!;
    public SceneObject rosetteLuxury = null!;
    public SceneObject paneExpRatio = null!;
    public Text textExpRatio = null!;
    public SceneObject paneLevelUp = null!;
    public Text textLevelUp = null!;
    public VirtualList grid = null!;
    public StoreButton btnBuy = null!;

    protected override void Awake()
    {
        CloseBy(closeBtn);
        this.Listen<BattlePassOpenStateChangeEvent>(OnSeasonChanged);
    }

    protected override void OnOpenBefore()
    {
        var sim = App.Instance.SimManager;
        var store = StoreConfig.Instance;
        bool isPremium = Data == PassTrack.Premium;
        headPremium.SetActive(isPremium);
        rosettePremium.SetActive(isPremium);
        headLuxury.SetActive(!isPremium);
        rosetteLuxury.SetActive(!isPremium);
        titleText.Value = UiUtility.GetText(isPremium ? "SeasonPass_Premium_Title" : "SeasonPass_Luxurious_Title");
        paneExpRatio.SetActive(!sim.IsBattlePassDoubleExp);
        textExpRatio.Value = $"x{store.BattlePassIAPExpRatio}";
        paneLevelUp.SetActive(!isPremium);
        textLevelUp.Value = UiUtility.GetText("SeasonPass_Luxurious_Reward_Unlock", store.BattlePassLuxuryLevelUp);
        var sums = sim.BattlePassRows.Select(row => row.RewardOf(Data)).GroupBy(static reward => reward.RewardType)
            .Select(static kind => new CommonRewardInfo(kind.Key, kind.Sum(static reward => reward.Value))).ToList();
        grid.Show<BattlePassRewardGridCell>(sums.Count, (cell, index) => cell.SetRewardData(sums[index]));
        btnBuy.Offer(isPremium ? sim.BattlePassPremiumIapId : sim.BattlePassLuxuryIapId, onSuccess: OnBought);
    }

    /// <summary>Nothing hangs on a ribbon that is taken down.</summary>
    private void OnSeasonChanged(BattlePassOpenStateChangeEvent e)
    {
        if (!App.Instance.SimManager.IsBattlePassActive)
            Close();
    }

    private void OnBought(OnPurchaseSuccessEvent e)
    {
        Close();
        (App.Instance.UIManager.GetPage(UIPageId.BattlePassPage) as BattlePassPage)?.PlayBuyAnim(Data);
    }
}

/// <summary>A reward in the grid of a purchase.</summary>
public sealed class BattlePassRewardGridCell : Component
{
    public Image icon = null!;
    public Text text = null!;

    public void SetRewardData(CommonRewardInfo reward)
    {
        icon.Source = RewardManager.GetBattlePassRewardIconPath(reward.RewardType, reward.Value);
        text.Value = RewardManager.GetRewardStringFormatValue(reward.RewardType, reward.Value);
    }
}

namespace Festival.Game.Shop;

/// <summary>One step of a fund, with the stretch of carrot or road that leads to it.</summary>
public sealed class FundCellItem : Component
{
    public FundRewardItem itemLeft = null!;
    public FundRewardItem itemRight = null!;
    public Image imageProgress = null!;
    public SceneObject imageLight = null!;
    public SceneObject rankActive = null!;
    public SceneObject rankInactive = null!;
    public Text textRank = null!;

    /// <summary>What a purchase would pay at once.</summary>
    public Button tipBubble = null!;
    public Text textTip = null!;

    private FundPage _page = null!;

    public void Show(FundPage page, MapFund fund, int index)
    {
        _page = page;
        var step = fund.Steps[index];
        int reached = fund.ReachedSteps;
        textRank.Value = FormatUtility.FormatMoney(step.Rank);
        rankActive.SetActive(index < reached);
        rankInactive.SetActive(index >= reached);
        imageLight.SetActive(index == reached - 1);
        imageProgress.FillAmount = Math.Clamp(GrowthOf(fund, reached) - index, 0, 1);
        itemLeft.Show(page, fund, step, isBase: true);
        itemRight.Show(page, fund, step, isBase: false);
        int waiting = index == reached && !fund.IsUnlocked(isBase: true) && !fund.IsUnlocked(isBase: false) ? fund.ReachedBaseAmount : 0;
        tipBubble.SetActive(waiting > 0);
        textTip.Value = $"+{waiting}";
    }

    public void PlayOpening(bool isBase) => (isBase ? itemLeft : itemRight).PlayOpening();

    protected override void Awake() => tipBubble.OnTap(OnTipClick);

    /// <summary>How many rows have grown. The number of a step stands in the middle of its row, so that is where it is reached.</summary>
    private static float GrowthOf(MapFund fund, int reached)
    {
        if (reached == 0 || reached == fund.Steps.Count)
            return reached;
        int from = fund.Steps[reached - 1].Rank, to = fund.Steps[reached].Rank;
        return reached - 0.5f + (App.Instance.SimManager.CurrentSimLevelScore - from) / (float)(to - from);
    }

    private void OnTipClick() => _page.Buy(isBase: true);
}

/// <summary>What one row pays at a step.</summary>
public sealed class FundRewardItem : Component
{
    public Image imageReward = null!;
    public Text textValue = null!;
    public SceneObject glow = null!;
    public SceneObject lockMask = null!;
    public Sequence unlocking = null!;
    public SceneObject checkMark = null!;

    private FundPage _page = null!;
    private MapFund _fund = null!;
    private MapFund.Step _step;
    private bool _isBase;

    public void Show(FundPage page, MapFund fund, MapFund.Step step, bool isBase)
    {
        (_page, _fund, _step, _isBase) = (page, fund, step, isBase);
        var reward = step.RewardOf(isBase);
        imageReward.Source = RewardManager.GetRewardIconPath(reward.RewardType, reward.Value);
        textValue.Value = RewardManager.GetRewardStringFormatValue(reward.RewardType, reward.Value);
        glow.SetActive(fund.CanClaim(step, isBase));
        unlocking.Reset();
        lockMask.SetActive(!fund.IsUnlocked(isBase));
        checkMark.SetActive(fund.IsClaimed(step, isBase));
    }

    /// <summary>Its row has just been bought.</summary>
    public void PlayOpening()
    {
        lockMask.SetActive(true);
        unlocking.Restart();
    }

    protected override void Awake() => GetComponent<Button>()!.OnTap(OnClick);

    private void OnClick()
    {
        if (_fund.IsClaimed(_step, _isBase))
            return;
        if (!_fund.IsReached(_step))
            GameMessageManager.ShowRefusal("Fund_Tip_LevelNeed");
        else if (_fund.IsUnlocked(_isBase))
            _fund.Claim(_step, _isBase, imageReward.Object);
        else
            _page.Buy(_isBase);
    }
}

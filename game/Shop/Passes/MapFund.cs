namespace Festival.Game.Shop;

/// <summary>
/// Rewards along the score of the open map, in two rows that are bought one by one. Buying one late pays at once for
/// everything that was reached before. What is bought and taken belongs to the map.
/// </summary>
public abstract class MapFund : IFeature
{
    private const int Claimed = 2;

    private int _shownStep;

    /// <summary>A purchase, a taken reward or a look at its page has changed a fund.</summary>
    public readonly record struct FundChangeEvent(MapFund Fund);

    /// <param name="Rank">The score of the map that opens it.</param>
    public readonly record struct Step(int Id, int Rank, CommonRewardData BaseReward, CommonRewardData AdvancedReward)
    {
        public CommonRewardData RewardOf(bool isBase) => isBase ? BaseReward : AdvancedReward;
    }

    public sealed record Terms(IAPId BaseIapId, IAPId AdvancedIapId, int BaseDiamondValue, int AdvancedDiamondValue, int MainPageUnlockRank);

    /// <summary>From the lowest to the highest; none where the map has no such fund.</summary>
    public List<Step> Steps { get; private set; } = [];
    public Terms Offer { get; private set; } = new(IAPId.None, IAPId.None, 0, 0, int.MaxValue);

    public bool IsBaseFunctionValid => Score >= Offer.MainPageUnlockRank;

    /// <summary>Something can be taken, or the player has not looked since the map grew.</summary>
    public bool MainPageEntryAttentionEnable =>
        IsBaseFunctionValid && !IsAllClaimed && (!IsPageOpenedToday || FirstClaimable != null || _shownStep < ReachedSteps);

    /// <summary>How many steps the map's score has reached.</summary>
    public int ReachedSteps
    {
        get
        {
            int reached = 0;
            while (reached < Steps.Count && Steps[reached].Rank <= Score)
                reached++;
            return reached;
        }
    }

    public Step? FirstClaimable
    {
        get
        {
            foreach (var step in Steps)
                if (CanClaim(step, isBase: true) || CanClaim(step, isBase: false))
                    return step;
            return null;
        }
    }

    /// <summary>What can be taken now.</summary>
    public int ClaimableAmount
    {
        get
        {
            int amount = 0;
            foreach (var step in Steps)
                amount += (CanClaim(step, isBase: true) ? step.BaseReward.Value : 0) + (CanClaim(step, isBase: false) ? step.AdvancedReward.Value : 0);
            return amount;
        }
    }

    /// <summary>What buying the first row would pay at once.</summary>
    public int ReachedBaseAmount
    {
        get
        {
            int amount = 0;
            for (int i = ReachedSteps - 1; i >= 0; i--)
                amount += Steps[i].BaseReward.Value;
            return amount;
        }
    }

    /// <summary>What its entry calls out: what can be taken, or, while nothing is bought, what would come for steps that are new.</summary>
    public int WaitingAmount => IsUnlocked(isBase: true) || IsUnlocked(isBase: false) ? ClaimableAmount : _shownStep < ReachedSteps ? ReachedBaseAmount : 0;

    protected static SimLevelRecordState Saved => SimManager.Instance.TargetLevelRecordState;
    protected static int MapId => SimManager.Instance.TargetLevelId;

    protected abstract UIPageId Page { get; }
    protected abstract bool IsPageOpenedToday { get; set; }
    protected abstract Dictionary<int, FundRewardStateInfo> RewardStates { get; }
    protected abstract IEnumerable<Step> FindSteps();
    protected abstract Terms? FindTerms();
    protected abstract void Report(int stepId, bool isBase);

    private static int Score => SimManager.Instance.CurrentSimLevelScore;

    private bool IsAllClaimed
    {
        get
        {
            foreach (var step in Steps)
                if (!IsClaimed(step, isBase: true) || !IsClaimed(step, isBase: false))
                    return false;
            return true;
        }
    }

    public abstract bool IsUnlocked(bool isBase);

    /// <summary>The purchase that pays for it saves it.</summary>
    public abstract void Unlock(bool isBase);

    public void Enter() => App.Instance.UIManager.OpenPage(Page);

    /// <summary>Pays more than the steps before it.</summary>
    public bool IsPrize(int step) => Steps[step].AdvancedReward.Value > Steps[0].AdvancedReward.Value;

    public bool IsReached(Step step) => step.Rank <= Score;
    public bool IsClaimed(Step step, bool isBase) => RewardStates.TryGetValue(step.Id, out var state) && (isBase ? state.baseState : state.advancedState) == Claimed;
    public bool CanClaim(Step step, bool isBase) => IsUnlocked(isBase) && IsReached(step) && !IsClaimed(step, isBase);

    public void Claim(Step step, bool isBase, SceneObject from)
    {
        if (!CanClaim(step, isBase))
            return;
        using (new RecordTransaction(ETransactionName.GetGrowthFundReward))
        {
            var paid = RewardManager.Pay(ETransactionName.GetGrowthFundReward, [step.RewardOf(isBase)], from);
            AnalyticsManager.OnRewardsGet("fund", paid, isPlain: true);
            Mark(step, isBase);
        }
        MessageSystem.Send(new FundChangeEvent(this));
    }

    /// <summary>Takes everything that a row has ready, in one go. Who asks for it shows what came.</summary>
    public List<RewardResult> ClaimAll(bool isBase)
    {
        var ready = Steps.Where(step => CanClaim(step, isBase)).ToList();
        List<RewardResult> paid = [];
        if (ready.Count > 0)
        {
            using var save = new RecordTransaction(ETransactionName.AutoRewardGrowth);
            foreach (var step in ready)
                Mark(step, isBase);
            var sums = ready.Select(step => step.RewardOf(isBase)).GroupBy(static reward => reward.RewardType)
                .Select(static kind => new CommonRewardData { RewardType = kind.Key, Value = kind.Sum(static reward => reward.Value) });
            paid = RewardManager.PayUnseen(ETransactionName.AutoRewardGrowth, sums);
        }
        MessageSystem.Send(new FundChangeEvent(this));
        return paid;
    }

    /// <summary>The player has looked at its page.</summary>
    public void MarkSeen()
    {
        _shownStep = ReachedSteps;
        if (!IsPageOpenedToday)
            using (new RecordTransaction(ETransactionName.OpenGrowthFundPage))
                IsPageOpenedToday = true;
        MessageSystem.Send(new FundChangeEvent(this));
    }

    /// <summary>Another map is open.</summary>
    internal void EnterLevel()
    {
        _shownStep = 0;
        Steps = [.. FindSteps()];
        Offer = FindTerms() ?? new(IAPId.None, IAPId.None, 0, 0, int.MaxValue);
    }

    private void Mark(Step step, bool isBase)
    {
        var state = RewardStates.GetValueOrDefault(step.Id, new() { id = step.Id });
        if (isBase)
            state.baseState = Claimed;
        else
            state.advancedState = Claimed;
        RewardStates[step.Id] = state;
        Report(step.Id, isBase);
    }
}

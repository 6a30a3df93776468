namespace Festival.Game.Shop;

/// <summary>A fund that pays diamonds.</summary>
public sealed class GrowthFund : MapFund
{
    protected override UIPageId Page => UIPageId.GrowthFundPage;
    protected override bool IsPageOpenedToday { get => SimManager.Instance.IsFundPageOpenedToday; set => SimManager.Instance.IsFundPageOpenedToday = value; }
    protected override Dictionary<int, FundRewardStateInfo> RewardStates => Saved.FundRewardStates;

    public override bool IsUnlocked(bool isBase) => isBase ? Saved.IsBaseFundUnlocked : Saved.IsAdvancedFundUnlocked;

    public override void Unlock(bool isBase)
    {
        if (isBase)
            Saved.IsBaseFundUnlocked = true;
        else
            Saved.IsAdvancedFundUnlocked = true;
    }

    protected override IEnumerable<Step> FindSteps() =>
        TableManager.Tables.TbGrowthFund.DataList.Where(static row => row.MapId == MapId).Select(static row => new Step(row.Id, row.Rank, row.BaseReward, row.AdvancedReward));

    protected override Terms? FindTerms() => TableManager.Tables.TbGrowthFundConfig.GetOrDefault(MapId) is not { } row ? null
        : new(row.BaseIapId, row.AdvancedIapId, row.BaseDiamondValue, row.AdvancedDiamondValue, row.MainPageUnlockRank);

    protected override void Report(int stepId, bool isBase) => AnalyticsManager.OnGrowthfund(stepId, isBase);
}

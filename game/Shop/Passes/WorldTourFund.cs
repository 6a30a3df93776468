namespace Festival.Game.Shop;

/// <summary>A fund for those who travel: its first row pays gold.</summary>
public sealed class WorldTourFund : MapFund
{
    protected override UIPageId Page => UIPageId.WorldTourFundPage;
    protected override bool IsPageOpenedToday { get; set; }
    protected override Dictionary<int, FundRewardStateInfo> RewardStates => Saved.WorldTourFundRewardStates;

    public override bool IsUnlocked(bool isBase) => isBase ? Saved.IsBaseWorldTourFundUnlocked : Saved.IsAdvancedWorldTourFundUnlocked;

    public override void Unlock(bool isBase)
    {
        if (isBase)
            Saved.IsBaseWorldTourFundUnlocked = true;
        else
            Saved.IsAdvancedWorldTourFundUnlocked = true;
    }

    protected override IEnumerable<Step> FindSteps() =>
        TableManager.Tables.TbWorldTourFund.DataList.Where(static row => row.MapId == MapId).Select(static row => new Step(row.Id, row.Rank, row.BaseReward, row.AdvancedReward));

    protected override Terms? FindTerms() => TableManager.Tables.TbWorldTourFundConfig.GetOrDefault(MapId) is not { } row ? null
        : new(row.BaseIapId, row.AdvancedIapId, row.BaseDiamondValue, row.AdvancedDiamondValue, row.MainPageUnlockRank);

    protected override void Report(int stepId, bool isBase) => AnalyticsManager.OnTourFund(stepId, isBase);
}

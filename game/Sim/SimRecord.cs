namespace Festival.Game.Sim;

public enum SimRecordVersion { NoVersion, Init }

public struct DevZoneRecord
{
    [RowKey] public int devZoneId;
    public DevZoneState state;
    public int level;
    public double startUpgradeTime;
    public float acceleratedUpgrade;
    public int buildPageAdAcceleratedCount;
}

public struct FacilityRecord
{
    [RowKey] public int facilityId;
    public int level;
}

public sealed class SimLevelRecord
{
    [RowKey, KeyOf<LevelDataInfo>] public int levelId;
    [MovesOn] public double simTime;
    [MovesOn] public double realTime;
    [MovesOn] public long cash;
    [OnlyRead] public long gold;
    public int normalDv;
    public int advancedDv;
    [OnlyRead] public double quickPassEndTime;
    [MovesOn] public double quickPassDuration;
    public double boostProfitEndTime;
    public double autoCollectStarEndTime;
    [MovesOn] public double lastUpdateAppNow;
    [MovesOn] public double offlineTime;
    public FundInfoRecord fundInfoRecord = new();
    public WorldTourFundInfoRecord worldTourFundInfoRecord = new();
    public BattlePassInfoRecord battlePassInfoRecord = new();
    public List<SimLevelBubbleInfoRecord> SimLevelBubbleInfos = [];

    public static SimLevelRecord FromState(int id, SimLevelRecordState map) => new()
    {
        levelId = id,
        simTime = map.SimTime,
        realTime = map.RealTime,
        cash = map.Cash,
        normalDv = map.NormalDv,
        advancedDv = map.AdvancedDv,
        quickPassDuration = map.QuickPassDuration,
        boostProfitEndTime = map.BoostProfitEndTime,
        autoCollectStarEndTime = map.AutoCollectStarEndTime,
        lastUpdateAppNow = map.LastUpdateAppNow,
        offlineTime = map.OfflineTime,
        fundInfoRecord = new()
        {
            isBaseFundUnlocked = map.IsBaseFundUnlocked,
            isAdvancedFundUnlocked = map.IsAdvancedFundUnlocked,
            fundRewardStates = [.. map.FundRewardStates.Values],
        },
        worldTourFundInfoRecord = new()
        {
            isWorldTourBaseFundUnlocked = map.IsBaseWorldTourFundUnlocked,
            isAdvancedWorldTourFundUnlocked = map.IsAdvancedWorldTourFundUnlocked,
            worldTourFundRewardStates = [.. map.WorldTourFundRewardStates.Values],
        },
        battlePassInfoRecord = new()
        {
            openState = map.BattlePassOpenState,
            openStartTime = map.BattlePassOpenStartTime,
            isPremiumUnlocked = map.IsBattlePassPremiumUnlocked,
            isLuxuryUnlocked = map.IsBattlePassLuxuryUnlocked,
            level = map.BattlePassLevel,
            exp = map.BattlePassLevelExp,
            battlePassRewardStates = [.. map.BattlePassRewardStates.Values],
        },
        SimLevelBubbleInfos = [.. map.SimLevelBubbleInfos.Values.Select(bubble => new SimLevelBubbleInfoRecord
        {
            BubbleType = bubble.BubbleType,
            ShowBubbleCount = bubble.ShowBubbleCount,
            IsResetDayCount = bubble.IsResetDayCount,
        })],
    };

    public SimLevelRecordState ToState() => new()
    {
        SimTime = simTime,
        RealTime = realTime,
        Cash = cash,
        NormalDv = normalDv,
        AdvancedDv = advancedDv,
        QuickPassDuration = quickPassDuration,
        BoostProfitEndTime = boostProfitEndTime,
        AutoCollectStarEndTime = autoCollectStarEndTime,
        LastUpdateAppNow = lastUpdateAppNow,
        OfflineTime = offlineTime,
        IsBaseFundUnlocked = fundInfoRecord.isBaseFundUnlocked,
        IsAdvancedFundUnlocked = fundInfoRecord.isAdvancedFundUnlocked,
        FundRewardStates = fundInfoRecord.fundRewardStates.ToDictionary(reward => reward.id),
        IsBaseWorldTourFundUnlocked = worldTourFundInfoRecord.isWorldTourBaseFundUnlocked,
        IsAdvancedWorldTourFundUnlocked = worldTourFundInfoRecord.isAdvancedWorldTourFundUnlocked,
        WorldTourFundRewardStates = worldTourFundInfoRecord.worldTourFundRewardStates.ToDictionary(reward => reward.id),
        BattlePassOpenState = battlePassInfoRecord.openState,
        BattlePassOpenStartTime = battlePassInfoRecord.openStartTime,
        IsBattlePassPremiumUnlocked = battlePassInfoRecord.isPremiumUnlocked,
        IsBattlePassLuxuryUnlocked = battlePassInfoRecord.isLuxuryUnlocked,
        BattlePassLevel = battlePassInfoRecord.level,
        BattlePassLevelExp = battlePassInfoRecord.exp,
        BattlePassRewardStates = battlePassInfoRecord.battlePassRewardStates.ToDictionary(reward => reward.level),
        SimLevelBubbleInfos = SimLevelBubbleInfos.ToDictionary(
            bubble => bubble.BubbleType, bubble => new LevelBubbleInfo(bubble.BubbleType, bubble.IsResetDayCount, bubble.ShowBubbleCount)),
    };
}

public struct SimLevelBubbleInfoRecord
{
    [RowKey] public SimLevelBubbleType BubbleType;
    public int ShowBubbleCount;
    public bool IsResetDayCount;
}

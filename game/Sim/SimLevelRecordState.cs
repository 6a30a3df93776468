namespace Festival.Game.Sim;

/// <summary>What a map remembers while the game runs: its clock, wallet, boosts, pass and funds.</summary>
public sealed class SimLevelRecordState
{
    public double SimTime;
    public double RealTime;
    public long Cash;
    public int NormalDv;
    public int AdvancedDv;

    /// <summary>Seconds left; they pass only while the map runs.</summary>
    public double QuickPassDuration;
    public double BoostProfitEndTime;
    public double AutoCollectStarEndTime;

    /// <summary>When the map last ran; 0: never.</summary>
    public double LastUpdateAppNow;

    /// <summary>Seconds of absence that have not been paid yet.</summary>
    public double OfflineTime;

    public bool IsBaseFundUnlocked;
    public bool IsAdvancedFundUnlocked;
    public Dictionary<int, FundRewardStateInfo> FundRewardStates = [];
    public bool IsBaseWorldTourFundUnlocked;
    public bool IsAdvancedWorldTourFundUnlocked;
    public Dictionary<int, FundRewardStateInfo> WorldTourFundRewardStates = [];

    public BattlePassOpenState BattlePassOpenState;
    public double BattlePassOpenStartTime;
    public bool IsBattlePassPremiumUnlocked;
    public bool IsBattlePassLuxuryUnlocked;
    public int BattlePassLevel;
    public int BattlePassLevelExp;
    public Dictionary<int, BattlePassRewardStateInfo> BattlePassRewardStates = [];

    public Dictionary<SimLevelBubbleType, LevelBubbleInfo> SimLevelBubbleInfos = [];

    /// <summary>The counter of a kind of bubble. <paramref name="isResetDayCount"/> holds for a new one only.</summary>
    public LevelBubbleInfo CreateLevelBubbleInfo(SimLevelBubbleType type, bool isResetDayCount)
    {
        if (SimLevelBubbleInfos.TryGetValue(type, out var known))
            return known;
        using var save = new RecordTransaction(ETransactionName.CreateLevelBubbleInfo);
        return SimLevelBubbleInfos[type] = new(type, isResetDayCount);
    }

    public int GetDayLevelBubbleTypeCount(SimLevelBubbleType type) => SimLevelBubbleInfos.GetValueOrDefault(type)?.ShowBubbleCount ?? 0;
}

/// <summary>How often a kind of bubble has shown up on a map.</summary>
public sealed class LevelBubbleInfo(SimLevelBubbleType bubbleType, bool isResetDayCount, int showBubbleCount = 0)
{
    public SimLevelBubbleType BubbleType { get; } = bubbleType;
    public bool IsResetDayCount { get; } = isResetDayCount;
    public int ShowBubbleCount { get; private set; } = showBubbleCount;

    public void SetShowCount(int count)
    {
        using var save = new RecordTransaction(ETransactionName.LevelBubbleChange);
        ShowBubbleCount = count;
    }

    /// <summary>A new day has begun.</summary>
    public void ResetCount()
    {
        if (IsResetDayCount)
            ShowBubbleCount = 0;
    }
}

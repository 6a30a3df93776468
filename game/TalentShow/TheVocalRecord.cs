namespace Festival.Game.TalentShow;

public enum TheVocalSystemVersion { NoVersion, Init }

public sealed class TheVocalTaskRecord
{
    public List<TheVocalDailyTaskRecord> DailyTaskRecords = [];
    [KeyOf<TheVocalTaskInfo>] public List<int> FinishedChallengeTaskIds = [];
    public TheVocalChallengeCounterRecord ChallengeCounterRecord;
}

public sealed class TheVocalDailyTaskRecord
{
    [RowKey, KeyOf<TheVocalTaskInfo>] public int TaskId;
    public TheVocalTaskPurpose Purpose;
    public List<int> IntParametersProgress = [];
    public bool HasRewardApply;
}

public struct TheVocalChallengeCounterRecord
{
    public int LoginGameDays;
    public int WatchAdsCount;
    public int OpenGachaBoxCount;
    public int CostDiamondsCount;
    public int UpgradeSimBuildingCount;
    public int WorldTourFinishCount;
    public int GetMusicianBCount;
    public int GetMusicianACount;
    public int GetMusicianSCount;
    public int IAPPurchaseCount;
    public int MusicianLevelUpCount;
    public int MusicianRankUpSingerCount;
    public int OrderFinishedCount;
    public int MainQuestFinishCount;
}

public sealed class TheVocalShopRecord
{
    [KeyOf<TTheVocalShopInfo>] public int GroupId;
    public long ShopGroupStartTimestamp;
    public List<TheVocalShopItemRecord> PurchasedShopItemRecords = [];
}

public struct TheVocalShopItemRecord
{
    [RowKey] public int ShopItemId;
    public int PurchaseCount;
}

public sealed class TheVocalRankRecord
{
    public List<TheVocalPlayerRankRecord> FakerPlayerRankRecord = [];
    public int PlayerRankScore;
    public int YesterdayRank;
    public bool IsYesterdayTakeReward;
    public int LastRank;
    public int CurRank;
}

public sealed class TheVocalPlayerRankRecord
{
    public string PlayerName = "";
    public int ShowScore;
    public int LastShowScore;
    public long ScoreChangeTime;
}

public sealed class TheVocalThemeRecord
{
    [RowKey, KeyOf<TheVocalThemeInfo>] public int ThemeId;
    public double ThemeStartTimestamp;
    [KeyOf<TheVocalStageInfo>] public List<int> CompletedStageIds = [];
    public List<TheVocalStageRecord> StageRecords = [];
}

public struct TheVocalStageRecord
{
    [RowKey, KeyOf<TheVocalStageInfo>] public int StageId;
    public int TargetScore;
    public int HighestScore;
    public int SumScore;
    public int HowManyTargetRewardTake;
}

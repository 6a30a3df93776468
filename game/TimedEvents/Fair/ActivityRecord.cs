namespace Festival.Game.TimedEvents;

public enum ActivitySystemVersion { NoVersion, Init }

public sealed class ActivityRecord
{
    [KeyOf<ActivityInfo>] public int ActivityId;
    public int ActivityDailyCurrency;
    public int ActivityChallengeCurrency;
    public List<ActivityDailyTaskRecord> DailyTaskRecords = [];
    public List<int> FinishedChallengeTaskIds = [];
    public ActivityChallengeCounterRecord ChallengeCounterRecord;
    public List<ActivityShopItemRecord> PurchasedShopItemRecords = [];
}

public sealed class ActivityDailyTaskRecord
{
    [RowKey] public int TaskId;
    public ActivityTaskPurpose Purpose;
    public List<int> IntParametersProgress = [];
    public bool HasRewardApply;
}

public struct ActivityShopItemRecord
{
    [RowKey] public int ShopItemId;
    public int PurchaseCount;
}

public struct ActivityChallengeCounterRecord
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
    public int JoinTheVocalActionCount;
    public int CustomerNumberInStageReach;
    public int CustomerNumberInSquareReach;
    public int MainQuestFinishCount;
}

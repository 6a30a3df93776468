namespace Festival.Game.TimedEvents;

public enum TurntableSystemVersion { NoVersion, Init }

public sealed class TurntableTaskRecord
{
    public List<TurntableDailyTaskRecord> DailyTaskRecords = [];
    [KeyOf<TurntableTaskInfo>] public List<int> FinishedChallengeTaskIds = [];
    public TurntableChallengeCounterRecord ChallengeCounterRecord;
    public int WheelProcessScore;
    [KeyOf<TurntableTaskProcessRewardInfo>] public List<int> FinishedProcessTaskIds = [];
}

public sealed class TurntableDailyTaskRecord
{
    [RowKey, KeyOf<TurntableTaskInfo>] public int TaskId;
    public TurntableTaskPurpose Purpose;
    public List<int> IntParametersProgress = [];
    public bool HasRewardApply;
    public bool HasAdsRewardApply;
}

public struct TurntableChallengeCounterRecord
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
    public int OrderFinishedCount;
    public int MainQuestFinishCount;
    public int JoinTheVocalAction;
    public int OnlineTimeCount;
}

public sealed class TurntableWheelRecord
{
    [KeyOf<TurntableWheelRewardInfo>] public int TurntableGroupId;
    public long TurntableGroupStartTimestamp;
    public int WheelCount;
    public int GuaranteesCount;
    public int AdsWathchNum;
    public int GiftBuyCount;
    public int WheelProcessScore;
    [KeyOf<TurntableProcessRewardInfo>] public List<int> FinishedProcessWheelIds = [];
}

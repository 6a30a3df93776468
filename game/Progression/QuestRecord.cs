namespace Festival.Game.Progression;

public enum QuestSystemVersion { NoVersion, Init }

public sealed class GameLevelQuestRecord
{
    [RowKey, KeyOf<LevelDataInfo>] public int GameLevelId;
    public List<QuestRecord> AvailableQuests = [];
    public List<int> FinishedQuestIds = [];
    public bool HasAdsQuestAvailable;
    public QuestRecord AvailableAdsQuest = new();
    public int AdsQuestSucceedCount;
    public double LastAdsQuestCompleteTimeStamp;
}

public sealed class QuestRecord
{
    [RowKey] public int QuestId;
    public QuestPurpose Purpose;
    public List<int> IntParametersProgress = [];
}

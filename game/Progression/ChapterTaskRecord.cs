namespace Festival.Game.Progression;

public enum ChapterTaskSystemVersion { NoVersion, Init }

public sealed class ChapterRecord
{
    [RowKey, KeyOf<ChapterData>] public int ChapterId;
    public List<ChapterQuestRecord> AvailableQuests = [];
}

public sealed class ChapterQuestRecord
{
    [RowKey] public int QuestId;
    public ChapterTaskPurpose Purpose;
    public List<int> IntParametersProgress = [];
    public bool HasRewardApply;
}

public sealed class ChapterDialyTaskRecord
{
    [RowKey, KeyOf<ChapterDailyTaskData>] public int TaskId;
    public ChapterDailyTaskPurpose Purpose;
    public List<int> IntParametersProgress = [];
    public bool HasRewardApply;
    public bool IsUnLock;
}

public struct MapChapterRecord
{
    [RowKey, KeyOf<LevelDataInfo>] public int GameLevelId;
    public int ChapterId;
}

public sealed class GameLevelChapterAdsQuestRecord
{
    [RowKey, KeyOf<LevelDataInfo>] public int GameLevelId;
    public bool HasAdsQuestAvailable;
    public ChapterQuestRecord AvailableAdsQuest = new();
    public int AdsQuestSucceedCount;
    public double LastAdsQuestCompleteTimeStamp;
}

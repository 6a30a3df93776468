namespace Festival.Game.Progression;

public enum ChapterTaskSystemVersion { NoVersion, Init }

public sealed class ChapterRecord
{
    [RowKey, KeyOf<ChapterData>] public int ChapterId;
    public List<ChapterQuestRecord> AvailableQuests = [];

    public ChapterRecord Copy() => new() { ChapterId = ChapterId, AvailableQuests = AvailableQuests.ConvertAll(static quest => quest.Copy()) };
}

public sealed class ChapterQuestRecord : QuestRecord
{
    public bool HasRewardApply;

    public new ChapterQuestRecord Copy() => new()
    {
        QuestId = QuestId,
        Purpose = Purpose,
        IntParametersProgress = [.. IntParametersProgress],
        HasRewardApply = HasRewardApply,
    };
}

public sealed class ChapterDialyTaskRecord : DailyTaskRecord
{
    public ChapterDailyTaskPurpose Purpose;
    public bool IsUnLock;

    internal override void BeginDay()
    {
        base.BeginDay();
        IsUnLock = false;
    }
}

public struct MapChapterRecord
{
    [RowKey, KeyOf<LevelDataInfo>] public int GameLevelId;
    public int ChapterId;
}

public sealed class GameLevelChapterAdsQuestRecord : AdsQuestRecord
{
    public ChapterQuestRecord AvailableAdsQuest = new();

    internal override QuestRecord AdsQuest => AvailableAdsQuest;

    public GameLevelChapterAdsQuestRecord Copy() => new()
    {
        GameLevelId = GameLevelId,
        HasAdsQuestAvailable = HasAdsQuestAvailable,
        AvailableAdsQuest = AvailableAdsQuest.Copy(),
        AdsQuestSucceedCount = AdsQuestSucceedCount,
        LastAdsQuestCompleteTimeStamp = LastAdsQuestCompleteTimeStamp,
    };
}

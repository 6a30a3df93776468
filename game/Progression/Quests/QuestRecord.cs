namespace Festival.Game.Progression;

public enum QuestSystemVersion { NoVersion, Init }

public sealed class GameLevelQuestRecord : AdsQuestRecord
{
    public List<QuestRecord> AvailableQuests = [];
    public List<int> FinishedQuestIds = [];
    public QuestRecord AvailableAdsQuest = new();

    internal override QuestRecord AdsQuest => AvailableAdsQuest;

    public GameLevelQuestRecord Copy() => new()
    {
        GameLevelId = GameLevelId,
        AvailableQuests = AvailableQuests.ConvertAll(static quest => quest.Copy()),
        FinishedQuestIds = [.. FinishedQuestIds],
        HasAdsQuestAvailable = HasAdsQuestAvailable,
        AvailableAdsQuest = AvailableAdsQuest.Copy(),
        AdsQuestSucceedCount = AdsQuestSucceedCount,
        LastAdsQuestCompleteTimeStamp = LastAdsQuestCompleteTimeStamp,
    };
}

public class QuestRecord
{
    [RowKey] public int QuestId;
    [MovesOn] public ChapterTaskPurpose Purpose;
    [MovesOn] public List<int> IntParametersProgress = [];

    /// <summary>Counts for another quest from now on.</summary>
    public void Become(int questId, ChapterTaskPurpose purpose, params List<int> progress) =>
        (QuestId, Purpose, IntParametersProgress) = (questId, purpose, progress);

    public QuestRecord Copy() => new() { QuestId = QuestId, Purpose = Purpose, IntParametersProgress = [.. IntParametersProgress] };
}

namespace Festival.Game.Progression;

public sealed partial class ChapterTaskManager
{
    private readonly Dictionary<int, GameLevelChapterAdsQuestRecord> _adsQuestRecords = [];

    /// <summary>The radio on Juniper's list.</summary>
    public AdsQuests AdsQuests { get; } = new(ETransactionName.ChapterAdsQuestCompleteQuest);

    private void BuildUpChapterAdsQuest(int gameLevelId)
    {
        if (!_adsQuestRecords.TryGetValue(gameLevelId, out var record))
            _adsQuestRecords[gameLevelId] = record = new() { GameLevelId = gameLevelId };
        var map = Tables.TbChapterAdsTask.GetOrDefault(gameLevelId) ?? new();
        AdsQuests.Enter(record, map.AdsQuestCD, map.AdsQuestInfoList);
    }
}

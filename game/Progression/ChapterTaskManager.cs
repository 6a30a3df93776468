namespace Festival.Game.Progression;

/// <summary>The chapters that lead through a map.</summary>
public sealed class ChapterTaskManager() : LockedFeature(
    [
        nameof(GameRecord.ChapterTaskSystemVersion), nameof(GameRecord.ChapterRecords), nameof(GameRecord.CurrentChapterId),
        nameof(GameRecord.DailyTaskRecords), nameof(GameRecord.IsDailyTaskTakeReward), nameof(GameRecord.CurrentQuestFinishCount),
        nameof(GameRecord.GameLevelChapterAdsQuestRecords), nameof(GameRecord.MapChapterid)
    ])
{
    public readonly record struct StartNewChapter(int ChapterId);

    public void EnterChapterTaskPage() => Enter();
    public int GetCurMapFinishedChapterNum() => 0;
    public int GetCurrentMapAllChapterNum() => TableManager.Tables.TbChapter.DataList.Count(chapter => chapter.MapId == App.Instance.SimManager.TargetLevelId);
    public int GetChapterIdMap(int mapId) => 0;

    /// <summary>The first task of the chapter that is to be done in this area.</summary>
    public ChapterQuestModel? GetQuestQuickLook(DevZone area) => null;
    public int GetChapterStartId(int mapId) => 0;
    public void AddDiamondCostCounter(int count) { }
    public void AddGetMusicianCounter(MusicianQualityType quality) { }
    public void MusicianHaveTotalCount() { }

    /// <summary>Somebody has bought a ticket.</summary>
    public void AddCheckTickerCustomerCounter() { }

    /// <summary>Somebody waits for a show.</summary>
    public void AddSquareCustomerCounter() { }
    public void EnterGameLevel(int mapId) { }
}

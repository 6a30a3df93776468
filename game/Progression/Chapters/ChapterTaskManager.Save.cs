namespace Festival.Game.Progression;

public sealed partial class ChapterTaskManager
{
    /// <summary>The chapter of the first map in saves from before every map had its own.</summary>
    private int _currentChapterId = 1;

    public void Load(GameRecord record)
    {
        _chapterRecords.Clear();
        _dailyRecords.Clear();
        _adsQuestRecords.Clear();
        _chapterOfMap.Clear();
        if (record.ChapterTaskSystemVersion == ChapterTaskSystemVersion.NoVersion)
        {
            (_currentChapterId, _isDailyTaskTakeReward, _currentQuestFinishCount) = (1, false, 0);
            return;
        }
        _currentChapterId = record.CurrentChapterId;
        _isDailyTaskTakeReward = record.IsDailyTaskTakeReward;
        _currentQuestFinishCount = record.CurrentQuestFinishCount;
        foreach (var chapter in record.ChapterRecords)
        {
            chapter.AvailableQuests.RemoveAll(static quest => !IsKnown(Tables.TbChapterTask.GetOrDefault(quest.QuestId), "quest", quest.QuestId));
            _chapterRecords[chapter.ChapterId] = chapter;
        }
        foreach (var task in record.DailyTaskRecords)
            _dailyRecords[task.TaskId] = task;
        foreach (var map in record.GameLevelChapterAdsQuestRecords)
            _adsQuestRecords[map.GameLevelId] = map;
        foreach (var map in record.MapChapterid)
            if (IsKnown(FindChapterOrEnd(map), "chapter", map.ChapterId))
                _chapterOfMap[map.GameLevelId] = map.ChapterId;
    }

    public void Save(GameRecord record)
    {
        record.ChapterTaskSystemVersion = ChapterTaskSystemVersion.Init;
        record.CurrentChapterId = _currentChapterId;
        record.IsDailyTaskTakeReward = _isDailyTaskTakeReward;
        record.CurrentQuestFinishCount = _currentQuestFinishCount;
        record.ChapterRecords = [.. _chapterRecords.Values.Select(static chapter => chapter.Copy())];
        record.DailyTaskRecords = [.. _dailyRecords.Values.Select(static task => (ChapterDialyTaskRecord)task.Copy())];
        record.GameLevelChapterAdsQuestRecords = [.. _adsQuestRecords.Values.Select(static map => map.Copy())];
        record.MapChapterid = [.. _chapterOfMap.Select(static map => new MapChapterRecord { GameLevelId = map.Key, ChapterId = map.Value })];
    }

    /// <summary>Who has finished a map stands one chapter behind its last: there the story may go on one day.</summary>
    private static ChapterData? FindChapterOrEnd(MapChapterRecord map) =>
        Tables.TbChapter.GetOrDefault(map.ChapterId) ?? Tables.TbChapter.GetOrDefault(map.ChapterId - 1);

    private static bool IsKnown(TableBean? row, string what, int id)
    {
        if (row == null)
            Log.Warning($"The save knows a {what} {id}, which is gone.");
        return row != null;
    }
}

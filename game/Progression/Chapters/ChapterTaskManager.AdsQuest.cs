namespace Festival.Game.Progression;

/// <summary>A new quest of adverts is there.</summary>
public readonly record struct AdsQuestRefreshEvent;

// One quest of adverts at a time on each map, whichever adverts they are. After it there is a rest.
public sealed partial class ChapterTaskManager
{
    private readonly Dictionary<int, GameLevelChapterAdsQuestRecord> _adsQuestRecords = [];
    private ChapterAdsTaskInfo _adsQuestInfo = new();
    private SecondTicker _adsRefreshTicker;

    /// <summary>Null while the open map rests.</summary>
    public ChapterAdsQuestModel? AdsQuestModel { get; private set; }

    /// <summary>Seconds until there is another quest of adverts.</summary>
    public double AdsQuestRefreshTimeLeft => _adsQuestRecords.TryGetValue(CurrGameLevelId, out var record)
        ? Math.Max(0, _adsQuestInfo.AdsQuestCD - SavedMoment.Since(ref record.LastAdsQuestCompleteTimeStamp))
        : 0;

    /// <summary>Takes the reward, if it has been earned.</summary>
    public void CompleteCurrAdsQuest(SceneObject? flyStartTransform = null)
    {
        if (AdsQuestModel is not { IsComplete: true } quest)
            return;
        var record = _adsQuestRecords[CurrGameLevelId];
        using var save = new RecordTransaction(ETransactionName.ChapterAdsQuestCompleteQuest);
        RewardManager.Pay(ETransactionName.ChapterAdsQuestCompleteQuest, [quest.Reward], flyStartTransform);
        AdsQuestModel = null;
        (record.HasAdsQuestAvailable, record.AvailableAdsQuest) = (false, new());
        record.LastAdsQuestCompleteTimeStamp = AppTimeUtil.GetNow();
        record.AdsQuestSucceedCount = Math.Min(record.AdsQuestSucceedCount + 1, int.MaxValue - 1);
        MessageSystem.Send(new QuestCompleteEvent(0));
    }

    private void BuildUpChapterAdsQuest(int gameLevelId)
    {
        _adsQuestInfo = Tables.TbChapterAdsTask.GetOrDefault(gameLevelId) ?? new();
        if (!_adsQuestRecords.TryGetValue(gameLevelId, out var record))
            _adsQuestRecords[gameLevelId] = record = new() { GameLevelId = gameLevelId };
        AdsQuestModel = null;
        if (!record.HasAdsQuestAvailable)
            return;
        int questId = record.AvailableAdsQuest.QuestId;
        var row = _adsQuestInfo.AdsQuestInfoList.Find(quest => quest.QuestId == questId);
        if (IsKnown(row, "quest of adverts", questId))
            AdsQuestModel = new(row!, record.AvailableAdsQuest);
        else
            record.HasAdsQuestAvailable = false;
    }

    private void UpdateAdsQuestRefresh()
    {
        if (App.Instance.GameLevelManager.SwitchingMap || !_adsRefreshTicker.Step(Time.UnscaledDelta))
            return;
        if (AdsQuestModel == null && AdsQuestRefreshTimeLeft <= 0 && RollAdsQuest() is { } row)
            AddAdsQuestToAvailable(row);
    }

    private ChapterTaskAdsInfoList? RollAdsQuest()
    {
        int done = _adsQuestRecords[CurrGameLevelId].AdsQuestSucceedCount;
        return _adsQuestInfo.AdsQuestInfoList.Find(quest => quest.AdsQuestCompleteTimesRange switch
        {
            [] => done == 0,
            [var from] => done >= from,
            [var from, var to, ..] => from <= done && done <= to,
        });
    }

    private void AddAdsQuestToAvailable(ChapterTaskAdsInfoList row)
    {
        using (new RecordTransaction(ETransactionName.QuestSystemAddNewQuestAvailable))
        {
            var record = _adsQuestRecords[CurrGameLevelId];
            record.HasAdsQuestAvailable = true;
            record.AvailableAdsQuest = new() { QuestId = row.QuestId, Purpose = ChapterTaskPurpose.WatchAdsVideo, IntParametersProgress = [0] };
            AdsQuestModel = new(row, record.AvailableAdsQuest);
        }
        MessageSystem.Send(new AdsQuestRefreshEvent());
    }
}

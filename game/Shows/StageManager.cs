using System.Diagnostics.CodeAnalysis;

namespace Festival.Game.Shows;

/// <summary>The stages of the open map, and what is saved of those of every map.</summary>
public sealed partial class StageManager : IRecorderHandler
{
    private const int FirstMap = 1, FirstStage = 1010;

    private readonly List<StageModel> _currLevelStageModelList = [];
    private readonly Dictionary<int, Dictionary<int, StageArchive>> _gameLevelStagesRecordDic = [];

    public void Init()
    {
        MessageSystem.Register<DevZoneApplyStateChangeEvent>(OnDevZoneBuild);
        EnterGameLevel(SimManager.Instance.TargetLevelId);
    }

    public void EnterGameLevel(int gameLevelId)
    {
        if (!_gameLevelStagesRecordDic.TryGetValue(gameLevelId, out var archives))
            _gameLevelStagesRecordDic[gameLevelId] = archives = [];
        _currLevelStageModelList.Clear();
        foreach (var area in SimManager.Instance.AreasOf(DevZoneType.Stage).OrderBy(static area => area.DevZoneId))
        {
            if (!archives.TryGetValue(area.DevZoneId, out var archive))
                archives[area.DevZoneId] = archive = CreateArchive(gameLevelId, area.DevZoneId);
            _currLevelStageModelList.Add(new(area.DevZoneId, archive.ScheduleGroupArchiveList));
        }
        App.Instance.MusicianManager.UpdateAllMusicianAssignStateMuti();
        ShowStorages();
    }

    public void LeaveGameLevel() => _currLevelStageModelList.Clear();

    /// <summary>By their ids.</summary>
    public List<StageModel> GetAllStageModels() => _currLevelStageModelList;

    public bool TryGetStageModel(int stageId, [NotNullWhen(true)] out StageModel? model)
    {
        model = null;
        foreach (var stage in _currLevelStageModelList)
            if (stage.Id == stageId)
                model = stage;
        return model != null;
    }

    public int GetScheduleSlotCount(int gameLevelId) => StageModel.ShowsPerDay;

    /// <summary>Writes one slot of the programme, inside the caller's transaction.</summary>
    public void ApplyScheduleChange(int stageId, int scheduleIndex, int slotIndex, int musicianId)
    {
        if (FindArchive(stageId) is not { } archive)
            return;
        int slotCount = TableManager.Tables.TbStageInfo.Get(stageId).SlotNum;
        while (archive.ScheduleGroupArchiveList.Count <= scheduleIndex)
            archive.ScheduleGroupArchiveList.Add(new(slotCount));
        var show = archive.ScheduleGroupArchiveList[scheduleIndex];
        show.Resize(Math.Max(show.Schedule.Count, slotIndex + 1));
        show.Schedule[slotIndex] = musicianId;
    }

    public bool TryGetShowActionRecord(int stageId, int actionIndex, out ShowActionArchive showRecord)
    {
        var known = FindArchive(stageId)?.InProcessShowActions.GetValueOrDefault(actionIndex);
        showRecord = known ?? new();
        return known != null;
    }

    /// <summary>Inside the caller's transaction, like the removal.</summary>
    public void ApplyShowActionRecordChange(int stageId, int actionIndex, ShowActionArchive changedRecord)
    {
        if (FindArchive(stageId) is { } archive)
            archive.InProcessShowActions[actionIndex] = changedRecord;
    }

    public void RemoveShowActionRecord(int stageId, int actionIndex) => FindArchive(stageId)?.InProcessShowActions.Remove(actionIndex);

    /// <summary>Drops what is saved of shows that nobody will end any more.</summary>
    public void KeepShowActionRecords(int stageId, params ReadOnlySpan<int> actionIndexes)
    {
        if (FindArchive(stageId) is not { } archive)
            return;
        foreach (int index in archive.InProcessShowActions.Keys)
            if (!actionIndexes.Contains(index))
                archive.InProcessShowActions.Remove(index);
    }

    public bool TryGetStageRecord(int stageId, out HashSet<int> unlockSlotIds)
    {
        var archive = FindArchive(stageId);
        unlockSlotIds = archive?.UnlockSlotIds ?? [];
        return archive != null;
    }

    public bool TryGetStageSlotIsUnLock(int stageId, int slotId) => FindArchive(stageId)?.UnlockSlotIds.Contains(slotId) ?? false;

    /// <summary>The player has seen these slots opening.</summary>
    public void ApplyStageSlotUnLock(int stageId, List<int> slotIds)
    {
        if (FindArchive(stageId) is not { } archive)
            return;
        using var save = new RecordTransaction(ETransactionName.ShowScheduleSlotUnlock);
        archive.UnlockSlotIds.UnionWith(slotIds);
    }

    public void Load(GameRecord record)
    {
        _gameLevelStagesRecordDic.Clear();
        if (record.version == GameRecordVersion.NoVersion)
            return;
        foreach (var map in record.gameLevelStagesRecord)
            _gameLevelStagesRecordDic.Add(map.gameLevelId, map.stages.ToDictionary(static stage => stage.stageId, StageArchive.From));
    }

    public void Save(GameRecord record) => record.gameLevelStagesRecord =
    [
        .. _gameLevelStagesRecordDic.Select(static map => new GameLevelStagesRecord
        {
            gameLevelId = map.Key,
            stages = [.. map.Value.Select(static stage => stage.Value.ToRecord(stage.Key))],
        }),
    ];

    private StageArchive? FindArchive(int stageId) =>
        _gameLevelStagesRecordDic.GetValueOrDefault(SimManager.Instance.TargetLevelId)?.GetValueOrDefault(stageId);

    private static StageArchive CreateArchive(int gameLevelId, int stageId)
    {
        int slotCount = TableManager.Tables.TbStageInfo.Get(stageId).SlotNum;
        var archive = new StageArchive();
        for (int i = 0; i < StageModel.ShowsPerDay; i++)
            archive.ScheduleGroupArchiveList.Add(new(slotCount));
        if (gameLevelId == FirstMap && stageId == FirstStage)
            AssignStarters(archive.ScheduleGroupArchiveList);
        return archive;
    }

    private static void AssignStarters(List<ScheduleGroupArchive> shows)
    {
        foreach (var starter in MusicianSystemConfig.Instance.DefaultUnlockMusicians)
        {
            int show = starter.AssignedScheduleSession - 1, slot = starter.AssignedSlotIndex;
            if (starter.IsAssignedByDefault && App.Instance.MusicianManager.GetMusicianModel(starter.MusicianID) != null
                && shows.IsInRange(show) && shows[show].Schedule.IsInRange(slot) && shows[show].Schedule[slot] == ScheduleGroupArchive.EmptySlot)
                shows[show].Schedule[slot] = starter.MusicianID;
        }
    }

    private void OnDevZoneBuild(DevZoneApplyStateChangeEvent e)
    {
        if (e.NewState != DevZoneState.Built || !TryGetStageModel(e.DevZone.DevZoneId, out var stage))
            return;
        App.Instance.ShowScheduleManager.OpenStage(stage.Id);
        App.Instance.ShowScheduleManager.CheckAnyScheduleSlotToAssign();
    }
}

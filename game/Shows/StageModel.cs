namespace Festival.Game.Shows;

/// <summary>A stage of the open map, with the programme of its day.</summary>
public sealed class StageModel
{
    /// <summary>One for each hour of the day.</summary>
    public const int ShowsPerDay = 24;

    public StageModel(int id, List<ScheduleGroupArchive> scheduleList)
    {
        stageInfo = TableManager.Tables.TbStageInfo.GetOrDefault(id)
            ?? throw new ArgumentException($"Invalid stage ID: {id}. Could not retrieve stage information.", nameof(id));
        Id = id;
        // The shows themselves are those of the save: what is written in one is seen in the other.
        ScheduleList = [.. scheduleList.Take(ShowsPerDay)];
        while (ScheduleList.Count < ShowsPerDay)
            ScheduleList.Add(new(SlotNum));
        foreach (var show in ScheduleList)
            show.Resize(SlotNum);
        UpdateDVStorage();
    }

    /// <summary>The id of the stage's area.</summary>
    public int Id { get; }

    /// <summary>The stage is there. Works for its next level close it, but it keeps its programme and its part of the day's income.</summary>
    public bool IsBuilt => Area.IsStanding;

    /// <summary>Somebody can play on it now.</summary>
    public bool IsOpen => Area.IsBuilt;
    public StageInfoData stageInfo { get; }
    public int SlotNum => stageInfo.SlotNum;
    public List<ScheduleGroupArchive> ScheduleList { get; }

    /// <summary>The show that is on, or due; -1 before the stage is built.</summary>
    public int CurrentScheduleIndex { get; private set; } = -1;

    /// <summary>From 0 to 1 while it runs.</summary>
    public float CurrentShowProgress { get; private set; }
    public bool IsCurrentShowLiving { get; private set; }

    public int MaxNormalDVStorage { get; private set; }
    public int MaxAdvancedDVStorage { get; private set; }
    public int NormalDvStorageCount { get; private set; }
    public int AdvancedDvStorageCount { get; private set; }

    private DevZone Area => SimManager.Instance.DevZoneMap[Id];

    public void UpdateScheduleIndex(int currScheduleIndex) => CurrentScheduleIndex = currScheduleIndex;
    public void UpdateShowProgress(float progress) => CurrentShowProgress = progress;
    public void UpdateShowLiving(bool isShowLiving) => IsCurrentShowLiving = isShowLiving;

    public void UpdateDVStorage()
    {
        var held = App.Instance.StageManager.GetStageStorage(Id);
        (MaxNormalDVStorage, MaxAdvancedDVStorage) = (stageInfo.MaxNormalDVStorage, stageInfo.MaxAdvancedDVStorage);
        (NormalDvStorageCount, AdvancedDvStorageCount) = (held.NormalDv, held.AdvancedDv);
    }

    /// <summary>The map score from which a slot is open.</summary>
    public int GetSlotUnlockCondition(int slotId) => stageInfo.SlotUnlockContion.ElementAtOrDefault(slotId);

    /// <summary>The lowest musician level that a slot takes.</summary>
    public int GetSlotUpContion(int slotId) => stageInfo.SlotUpContion.ElementAtOrDefault(slotId);

    /// <summary>Percent of their income that musicians get in a line-up of so many, less one.</summary>
    public int GetBonus(int slotId) => stageInfo.Bonus.ElementAtOrDefault(slotId);

    /// <summary>What a show of so many brings beside one of a single musician: "x1.25".</summary>
    public string GetBonusString(int slotId) => string.Create(LocalizationHelper.NumberSigns, $"x{(slotId + 1) * GetBonus(slotId) / (float)Math.Max(1, GetBonus(0)):0.##}");

    public bool CheckSlotIsUnlock(int slotId) => SimManager.Instance.GetTargetSimLevelScore(stageInfo.Level) >= GetSlotUnlockCondition(slotId);

    /// <summary>In how many shows of the day a slot is filled.</summary>
    public int GetAssignMusicianNumBySlotId(int slotId) => ScheduleList.Count(show => show.Schedule.ElementAtOrDefault(slotId) > 0);
    public int GetAssignMusicianNumByGroupId(int groupId) => groupId < 0 ? 0 : ScheduleList[groupId].Schedule.Count(static id => id > 0);
    public string GetAssignMusicianNumString(int slotId) => $"{GetAssignMusicianNumBySlotId(slotId)}/{ShowsPerDay}";

    /// <summary>To try out another programme.</summary>
    public StageModel DeepCopy() => new(Id, [.. ScheduleList.Select(static show => show.DeepCopy())])
    {
        CurrentScheduleIndex = CurrentScheduleIndex,
        CurrentShowProgress = CurrentShowProgress,
    };
}

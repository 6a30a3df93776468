namespace Festival.Game.Shows;

public sealed class GameLevelStagesRecord
{
    [RowKey, KeyOf<LevelDataInfo>] public int gameLevelId;
    public List<StageRecord> stages = [];
}

public sealed class StageRecord
{
    [RowKey] public int stageId;
    public List<int> UnlockSlotIds = [];
    public List<ScheduleRecord> scheduleRecord = [];
    public List<ShowActionRecord> inProcessShowActions = [];
    public int NormalDvStorageCount;
    public int AdvancedDvStorageCount;
}

/// <summary>The musicians of one show by their slot; -1 is an empty slot.</summary>
public sealed class ScheduleRecord
{
    [KeyOf<MusicianInfoData>, OrNone] public List<int> schedule = [];
}

public sealed class ShowActionRecord
{
    [RowKey] public int actionIndex;

    /// <summary>The sim day that the show belongs to, from 1 on; 0 in older saves.</summary>
    public int day;
    public bool isShowSkip;
    [KeyOf<MusicianInfoData>, OrNone] public List<int> musicianIdList = [];
    public ShowPhase currentPhase;
    public int joinedAudienceNumber;
}

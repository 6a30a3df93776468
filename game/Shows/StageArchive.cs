namespace Festival.Game.Shows;

/// <summary>What is saved of a stage.</summary>
public sealed class StageArchive
{
    public List<ScheduleGroupArchive> ScheduleGroupArchiveList = [];

    /// <summary>Shows that have begun to prepare and not ended yet, by their hour.</summary>
    public Dictionary<int, ShowActionArchive> InProcessShowActions = [];
    public int NormalDvStorageCount;
    public int AdvancedDvStorageCount;

    /// <summary>Slots that the player has seen opening.</summary>
    public HashSet<int> UnlockSlotIds = [];

    public static StageArchive From(StageRecord record) => new()
    {
        ScheduleGroupArchiveList = [.. record.scheduleRecord.Select(static show => new ScheduleGroupArchive([.. show.schedule]))],
        InProcessShowActions = record.inProcessShowActions.ToDictionary(static show => show.actionIndex, ShowActionArchive.From),
        NormalDvStorageCount = record.NormalDvStorageCount,
        AdvancedDvStorageCount = record.AdvancedDvStorageCount,
        UnlockSlotIds = [.. record.UnlockSlotIds],
    };

    public StageRecord ToRecord(int stageId) => new()
    {
        stageId = stageId,
        UnlockSlotIds = [.. UnlockSlotIds],
        scheduleRecord = [.. ScheduleGroupArchiveList.Select(static show => new ScheduleRecord { schedule = [.. show.Schedule] })],
        inProcessShowActions = [.. InProcessShowActions.Select(static show => show.Value.ToRecord(show.Key))],
        NormalDvStorageCount = NormalDvStorageCount,
        AdvancedDvStorageCount = AdvancedDvStorageCount,
    };
}

namespace Festival.Game.Shows;

/// <summary>So much of each kind has found room in a stage's jars.</summary>
public readonly record struct StageStorageAddDvEvent(int StageId, DvDataSet AddDvData);

// The mood that shows leave behind waits at the stage until it is collected.
public sealed partial class StageManager
{
    public DvDataSet GetStageStorage(int stageId) =>
        FindArchive(stageId) is { } archive ? new(archive.NormalDvStorageCount, archive.AdvancedDvStorageCount) : default;

    /// <summary>What does not fit is lost.</summary>
    public void AddDVToStageStorage(int stageId, DvDataSet dvData)
    {
        if (FindArchive(stageId) is not { } archive || TableManager.Tables.TbStageInfo.GetOrDefault(stageId) is not { } stage)
            return;
        int advanced = Math.Clamp(stage.MaxAdvancedDVStorage - archive.AdvancedDvStorageCount, 0, Math.Max(0, dvData.AdvancedDv));
        int normal = Math.Clamp(stage.MaxNormalDVStorage - archive.NormalDvStorageCount, 0, Math.Max(0, dvData.NormalDv));
        archive.AdvancedDvStorageCount += advanced;
        archive.NormalDvStorageCount += normal;
        if (TryGetStageModel(stageId, out var model))
            model.UpdateDVStorage();
        MessageSystem.Send(new StageStorageAddDvEvent(stageId, new(normal, advanced)));
    }

    /// <summary>Orders are not open yet, and nothing asks for mood before.</summary>
    public void TryTriggerDVOfflineEarning() { }
}

namespace Festival.Game.Shows;

// The player's part: who plays when.
public sealed partial class ShowScheduleManager
{
    private bool _hasScheduleSlotToAssign;

    /// <summary>The red dot: somebody idle could fill an empty slot.</summary>
    public bool HasScheduleSlotToAssign
    {
        get => _hasScheduleSlotToAssign;
        set
        {
            _hasScheduleSlotToAssign = value;
            MessageSystem.Send(new ShowScheduleUIAttentionMarkEventData());
        }
    }

    public bool MainPageEntryAttentionEnable => _hasScheduleSlotToAssign;

    /// <summary>Takes over an edited programme. A slot that is locked, or too good for its musician, stays as it was.</summary>
    public void ApplyScheduleChange(int stageId, List<ScheduleGroupArchive> changedSchedule)
    {
        if (!App.Instance.StageManager.TryGetStageModel(stageId, out var stage) || stage.ScheduleList.Count != changedSchedule.Count)
            return;
        using (new RecordTransaction(ETransactionName.ShowScheduleChange))
        {
            for (int show = 0; show < changedSchedule.Count; show++)
                for (int slot = 0; slot < changedSchedule[show].Schedule.Count; slot++)
                    Assign(stage, show, slot, changedSchedule[show].Schedule[slot]);
            App.Instance.MusicianManager.UpdateAllMusicianAssignStateMuti();
        }
        if (_stageActionRunnersDic.TryGetValue(stageId, out var runner))
            runner.BroadcastProgramme();
        MessageSystem.Send(new ScheduleChangedEventData(stageId));
        CheckAnyScheduleSlotToAssign();
    }

    public void CheckAnyScheduleSlotToAssign()
    {
        int bestLevel = 0;
        foreach (var musician in App.Instance.MusicianManager.GetAllIdleMusicianInGameLevel())
            bestLevel = Math.Max(bestLevel, musician.Level);
        HasScheduleSlotToAssign = bestLevel > 0 && HasEmptySlot(bestLevel);
    }

    /// <summary>Some stage has an open slot that nobody fills.</summary>
    public bool CheckStageHaveSlot() => HasEmptySlot(int.MaxValue);

    public int GetStageCurrentAssignedMusicianCount(int stageId) => App.Instance.StageManager.TryGetStageModel(stageId, out var stage) && stage.IsBuilt
        ? stage.ScheduleList.Sum(static show => show.Schedule.Count(static id => id != ScheduleGroupArchive.EmptySlot))
        : 0;

    public static bool ValidateAssignMusician(StageModel stage, int musicianId, int slotIndex) => musicianId == ScheduleGroupArchive.EmptySlot
        || stage.CheckSlotIsUnlock(slotIndex)
            && App.Instance.MusicianManager.GetMusicianModel(musicianId) is { IsUnlocked: true } musician
            && musician.Level >= stage.GetSlotUpContion(slotIndex);

    private static void Assign(StageModel stage, int show, int slot, int musicianId)
    {
        var schedule = stage.ScheduleList[show].Schedule;
        if (schedule[slot] == musicianId || !ValidateAssignMusician(stage, musicianId, slot))
            return;
        App.Instance.StageManager.ApplyScheduleChange(stage.Id, show, slot, musicianId);
        schedule[slot] = musicianId;
    }

    private static bool HasEmptySlot(int musicianLevel)
    {
        foreach (var stage in App.Instance.StageManager.GetAllStageModels())
            for (int slot = 0; stage.IsBuilt && slot < stage.SlotNum; slot++)
                if (musicianLevel >= stage.GetSlotUpContion(slot) && stage.CheckSlotIsUnlock(slot)
                    && stage.ScheduleList.Exists(show => show.Schedule[slot] == ScheduleGroupArchive.EmptySlot))
                    return true;
        return false;
    }
}

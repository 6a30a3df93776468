namespace Festival.Game.Shows;

/// <summary>The day's programme of every stage.</summary>
public sealed class ShowScheduleManager
{
    public void Init() { }
    public void Update() { }
    public void EnterGameLevel(int mapId) { }
    public void LeaveGameLevel() { }
    public bool IsStageRunning(int stageId) => false;
    public int GetStageEstimatedIncomeInDaysByStageId(int stageId) => 0;
    public int GetStageCurrentAssignedMusicianCount(int stageId) => 0;
    public void CheckAnyScheduleSlotToAssign() { }
}

namespace Festival.Game.Progression;

public readonly record struct QuestCompleteEvent(int QuestId);

/// <summary>The quests of each map.</summary>
public sealed class QuestManager() : LockedFeature(
    [
        nameof(GameRecord.QuestSystemVersion), nameof(GameRecord.GameLevelQuestRecords)
    ])
{
    public bool CheckIfQuestCompleted(int questId) => false;
    public int CountAllFinshQuestNums() => 0;
    public void LeaveGameLevel() { }
}

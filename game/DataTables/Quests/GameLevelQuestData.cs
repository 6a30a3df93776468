namespace Festival.Game.DataTables;

/// <summary>The quests of a map, in the order in which they are handed out.</summary>
public sealed class GameLevelQuestData : TableBean
{
    [KeyOf<LevelDataInfo>] public int LevelId;
    public List<QuestInfo> QuestInfoList = [];
}

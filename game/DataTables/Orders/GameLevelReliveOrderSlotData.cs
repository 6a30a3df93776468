namespace Festival.Game.DataTables;

/// <summary>How many orders a map takes at once.</summary>
public sealed class GameLevelReliveOrderSlotData : TableBean
{
    [KeyOf<LevelDataInfo>] public int LevelId;
    public List<ReliveOrderSlotInfo> SlotInfoList = [];
}

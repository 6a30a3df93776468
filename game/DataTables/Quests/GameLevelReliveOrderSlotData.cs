namespace Festival.Game.DataTables;

/// <summary>How many orders a map takes at once.</summary>
public sealed class GameLevelReliveOrderSlotData : TableBean
{
    [KeyOf<LevelDataInfo>] public int LevelId;
    public List<ReliveOrderSlotInfo> SlotInfoList = [];
}

public sealed class ReliveOrderSlotInfo : TableBean
{
    public int SlotId;
    public ReliveOrderType SlotType;
    public bool UnlockDefault;
    public List<CostInfo> UnlockCosts = [];
}

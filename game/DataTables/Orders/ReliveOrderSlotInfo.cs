namespace Festival.Game.DataTables;

/// <summary>A place at which clients wait with their orders.</summary>
public sealed class ReliveOrderSlotInfo : TableBean
{
    public int SlotId;
    public ReliveOrderType SlotType;
    public bool UnlockDefault;
    public List<CostInfo> UnlockCosts = [];
}

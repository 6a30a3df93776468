namespace Festival.Game.Shows;

public enum ReliveOrderSystemVersion { NoVersion, Init }

public enum ReliveOrderPhase { WaitConfirm, Delivering }

public sealed class GameLevelReliveOrdersRecord
{
    public int GameLevelId;
    public List<ReliveOrderSlotRecord> UnlockedReliveOrderSlots = [];
    public int FixedOrderIndex;
}

public struct ReliveOrderSlotRecord
{
    public int SlotId;
    public int OrderId;
    public ReliveOrderPhase OrderPhase;
    public double OrderStartTimeStamp;
}

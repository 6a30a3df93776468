namespace Festival.Game.Shows;

public enum ReliveOrderSystemVersion { NoVersion, Init }

public enum ReliveOrderPhase { WaitConfirm, Delivering }

public sealed class GameLevelReliveOrdersRecord
{
    [RowKey, KeyOf<LevelDataInfo>] public int GameLevelId;
    public List<ReliveOrderSlotRecord> UnlockedReliveOrderSlots = [];
    public int FixedOrderIndex;
}

public struct ReliveOrderSlotRecord
{
    [RowKey] public int SlotId;
    [OrNone] public int OrderId;
    public ReliveOrderPhase OrderPhase;
    public double OrderStartTimeStamp;
}

namespace Festival.Game.Shows;

/// <summary>What is saved of the encores of one map.</summary>
public sealed class GameLevelReliveOrderArchive
{
    /// <summary>The places that are open.</summary>
    public Dictionary<int, ReliveOrderSlotArchive> OrderSlots = [];

    /// <summary>How many of the map's first orders have been handed out.</summary>
    public int FixedOrderIndex;

    public static GameLevelReliveOrderArchive From(GameLevelReliveOrdersRecord record) => new()
    {
        OrderSlots = record.UnlockedReliveOrderSlots.ToDictionary(static slot => slot.SlotId, static slot => new ReliveOrderSlotArchive
        {
            OrderId = slot.OrderId,
            OrderPhase = slot.OrderPhase,
            OrderStartTimeStamp = slot.OrderStartTimeStamp,
        }),
        FixedOrderIndex = record.FixedOrderIndex,
    };

    public GameLevelReliveOrdersRecord ToRecord(int mapId) => new()
    {
        GameLevelId = mapId,
        UnlockedReliveOrderSlots =
        [
            .. OrderSlots.Select(static slot => new ReliveOrderSlotRecord
            {
                SlotId = slot.Key,
                OrderId = slot.Value.OrderId,
                OrderPhase = slot.Value.OrderPhase,
                OrderStartTimeStamp = slot.Value.OrderStartTimeStamp,
            }),
        ],
        FixedOrderIndex = FixedOrderIndex,
    };
}

public sealed class ReliveOrderSlotArchive
{
    public const int NoOrder = -1;

    public int OrderId = NoOrder;
    public ReliveOrderPhase OrderPhase;

    /// <summary>When its delivery set off.</summary>
    public double OrderStartTimeStamp;
}

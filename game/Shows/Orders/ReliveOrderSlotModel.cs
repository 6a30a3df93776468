namespace Festival.Game.Shows;

/// <summary>A place at which a client waits, or could wait once it is open.</summary>
public sealed class ReliveOrderSlotModel(ReliveOrderSlotInfo info)
{
    private ReliveOrderSlotArchive? _archive;

    public int SlotId => info.SlotId;
    public ReliveOrderType SlotType => info.SlotType;
    public List<CostInfo> SlotUnlockCosts => info.UnlockCosts;
    public bool IsUnlock => _archive != null;

    /// <summary>What the client asks for; null when nobody is there.</summary>
    public ReliveOrderInfo? Order { get; private set; }
    public bool HasOrder => Order != null;
    public ReliveOrderPhase OrderPhase => _archive?.OrderPhase ?? ReliveOrderPhase.WaitConfirm;
    public bool IsDelivering => HasOrder && OrderPhase == ReliveOrderPhase.Delivering;

    /// <summary>Everything that the client wants is on the shelf.</summary>
    public bool IsOrderMeetCost => Order is { } order && order.IsMeetCost(DvType.NormalDv) && order.IsMeetCost(DvType.AdvancedDv);
    public bool CanDeliver => !IsDelivering && IsOrderMeetCost;

    /// <summary>Seconds; 0 when nothing is on its way.</summary>
    public double DeliveryTimeLeft => IsDelivering ? Math.Max(0, Order!.CompletionTime - SavedMoment.Since(ref _archive!.OrderStartTimeStamp)) : 0;

    internal void Open(ReliveOrderSlotArchive archive, ReliveOrderInfo? order) => (_archive, Order) = (archive, order);

    /// <summary>The next client comes, or nobody.</summary>
    internal void Take(ReliveOrderInfo? order)
    {
        Order = order;
        (_archive!.OrderId, _archive.OrderPhase) = (order?.OrderId ?? ReliveOrderSlotArchive.NoOrder, ReliveOrderPhase.WaitConfirm);
    }

    internal void SetOff() => (_archive!.OrderPhase, _archive.OrderStartTimeStamp) = (ReliveOrderPhase.Delivering, AppTimeUtil.GetNow());
}

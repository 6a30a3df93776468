namespace Festival.Game.DataTables;

/// <summary>What an upgrade improves, as its page lists it.</summary>
public enum DevZoneUiSelectedTargetPropertyType
{
    CustomerUp,
    TipUp,
    InteractionTimeDown,
    MaxCrowdCountUp,
    TotalSettlementAmountUp,
    PowerGenerationUp,
    TicketPriceUp,
    PowerConsumptionUp,
}

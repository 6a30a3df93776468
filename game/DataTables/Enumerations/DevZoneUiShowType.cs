namespace Festival.Game.DataTables;

/// <summary>The figures that the page of an area shows.</summary>
public enum DevZoneUiShowType
{
    Customer,
    Power,
    Tip,
    CustomerEfficiency,
    MaxCrowdCount,
    TotalSettlementAmount,
    PowerGeneration,
}

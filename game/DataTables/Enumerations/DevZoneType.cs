namespace Festival.Game.DataTables;

/// <summary>The kind of an area. Visitors find their way by it.</summary>
public enum DevZoneType
{
    Arrival,
    Ticket,
    Waiting,
    Amusement,
    Camping,
    Beer,
    Food,
    Restroom,
    Power,
    Stage,
    DiamondDecoration,
    Zeppelin,
    Shop,
    SwimmingPool,
    Photography,
}

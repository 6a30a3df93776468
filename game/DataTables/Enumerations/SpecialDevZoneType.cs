namespace Festival.Game.DataTables;

/// <summary>Areas with a part of their own.</summary>
public enum SpecialDevZoneType
{
    None,
    LikesCollector,
}

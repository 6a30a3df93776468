namespace Festival.Game.DataTables;

/// <summary>How grand a concert abroad is.</summary>
public enum WorldTourActionQualityType
{
    Green,
    Purple,
    Orange,
}

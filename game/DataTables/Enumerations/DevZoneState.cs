namespace Festival.Game.DataTables;

/// <summary>How far an area is built.</summary>
public enum DevZoneState
{
    NotActive,
    BeforeBuild_NotBuild,
    BeforeBuild_CanBuild,
    Construction,
    Built,
    Upgrading,
}

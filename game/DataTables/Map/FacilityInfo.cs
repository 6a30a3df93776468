namespace Festival.Game.DataTables;

/// <summary>Something that stands in an area: a booth, a bench, a lamp.</summary>
public sealed class FacilityInfo : TableBean
{
    public int Id;
    public FacilityUpgradeInfo? Id_Ref;

    /// <summary>The area it stands in.</summary>
    public int DevZone;
    public DevZoneInfo? DevZone_Ref;
    public int Sort;
    public FacilityType Type;
    [TextId] public string IdtName = "";
    [TextId] public string IdtDescription = "";

    /// <summary>What it has reached when its area is built; 0 if it has to be bought first.</summary>
    public int DefaultLevel;
    public List<DevZoneUiSelectedTargetPropertyType> UiSelectedTargetPropertyList = [];
    [Address] public string IconPath = "";
}

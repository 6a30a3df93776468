namespace Festival.Game.DataTables;

/// <summary>An area of a map; a stage is one too.</summary>
public sealed class DevZoneInfo : TableBean
{
    public int Id;
    public DevZoneUpgradeInfo? Id_Ref;

    /// <summary>The map.</summary>
    [KeyOf<LevelDataInfo>] public int Level;
    public DevZoneType Type;
    [TextId] public string IdtName = "";
    [TextId] public string IdtDescription = "";

    /// <summary>Stands at level 1 as soon as it is active.</summary>
    public bool InitBuilt;

    /// <summary>The areas that must stand before this one shows up.</summary>
    [KeyOf<DevZoneInfo>] public List<int> ActiveDependent = [];

    /// <summary>Areas of one group are neighbours on the upgrade page, in the order of their numbers.</summary>
    public int? SwitchGroup;
    public int? SwitchNumber;
    public List<DevZoneUiShowType> UiShowList = [];
    public List<DevZoneUiSelectedTargetPropertyType> UiSelectedTargetPropertyList = [];
    [Address] public string IconPath = "";
    [Address] public string ThumbnailPath = "";
    [Address] public string TitleIconPath = "";

    /// <summary>Its place on the festival's statistics page, if it is listed there.</summary>
    public int? OrderInDataStatisticsPage;
    public SpecialDevZoneType? SpecialZoneType;
}

namespace Festival.Game.DataTables;

/// <summary>All levels of an area. Entry i is level i + 1, and says what that level costs and gives.</summary>
public sealed class DevZoneUpgradeInfo : TableBean
{
    public int Id;
    public DevZoneInfo? Id_Ref;
    public List<DevZoneLevelInfo> LevelData = [];
}

public sealed class DevZoneLevelInfo : TableBean
{
    public int Level;

    /// <summary>Seconds of building.</summary>
    public float UpgradeTime;
    public List<CostInfo> UpgradeCost = [];
    public List<UnlockConditionBase> UnlockConditions = [];
    public List<ConsumeInfo> ConsumeList = [];
    public List<BuffInfo> BuffList = [];
}

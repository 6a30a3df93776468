namespace Festival.Game.DataTables;

/// <summary>All levels of a facility. Entry i is level i + 1, and says what that level costs and gives.</summary>
public sealed class FacilityUpgradeInfo : TableBean
{
    public int Id;
    public FacilityInfo? Id_Ref;
    public List<FacilityLevelInfo> LevelData = [];
}

public sealed class FacilityLevelInfo : TableBean
{
    public int Level;
    public List<CostInfo> UpgradeCost = [];
    public List<UnlockConditionBase> UnlockConditions = [];
    public List<ConsumeInfo> ConsumeList = [];
    public List<BuffInfo> BuffList = [];
}

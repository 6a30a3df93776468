namespace Festival.Game.Sim;

// What the area's pages read.
public sealed partial class DevZone
{
    public override List<DevZoneUiSelectedTargetPropertyType> SelectedTargetProperty_Types => Info.UiSelectedTargetPropertyList;
    public override string SelectedTarget_IconAddress => Info.IconPath;

    public List<DevZoneUiShowType> ShowProperty_UiShowTypes => Info.UiShowList;
    public int ShowProperty_TotalCustomerFlow => TotalCustomerFlow_Cache;
    public int ShowProperty_TotalElectricityConsumption => TotalElectricityConsumption_Cache;
    public int ShowProperty_TotalTip => TotalTip_Cache;
    public int ShowProperty_TotalCustomerEfficiency => (int)MathF.Round(TotalCustomerEfficiency_Cache);
    public int ShowProperty_TotalCapacity => TotalCapacity_Cache + (Info.Type == DevZoneType.Waiting ? SimManager.Instance.MaxStandCountCache : 0);
    public int ShowProperty_TotalSettlementAmount => _totalSettlementAmount_Cache;
    public int ShowProperty_TotalPowerGeneration => TotalPowerGeneration_Cache;

    public override void SelectedTarget_HighlightModel(List<SceneObject> models)
    {
        foreach (var art in (ReadOnlySpan<SceneObject?>)[ArtBeforeBuild, ArtCanBuild, ArtConstruction])
            if (art is { IsActive: true })
                models.Add(art);
        AddVisible(models, ArtBuilt);
        AddVisible(models, ArtCanUpgrade);
        AddVisible(models, ArtUpgrading);
    }

    /// <returns>Whether the next level asks for the level of another area.</returns>
    public bool CheckDevZoneLevelRequire(out bool isSatisfied, out DevZoneInfo? targetInfo, out int level)
    {
        var condition = FindRequirement<UnlockCondition_DevZoneLevel>(out isSatisfied);
        (targetInfo, level) = (condition?.Id_Ref, condition?.Level ?? 0);
        return condition != null;
    }

    /// <returns>Whether the next level asks for a level of the player.</returns>
    public bool CheckPlayerLevelRequire(out bool isSatisfied, out int level)
    {
        var condition = FindRequirement<UnlockCondition_PlayerLevel>(out isSatisfied);
        level = condition?.Level ?? 0;
        return condition != null;
    }

    /// <summary>For an area that is not built yet, what it will use with all that comes along; later what it uses now.</summary>
    /// <returns>Whether the next level uses electricity.</returns>
    public bool CheckPowerRequire(out bool isSatisfied, out int power)
    {
        (isSatisfied, power) = (true, 0);
        if (ConsumeUtility.Find<ConsumeInfo_Power>(NextLevel?.ConsumeList) is not { } next)
            return false;
        var current = ConsumeUtility.Find<ConsumeInfo_Power>(ValuesOf(Level)?.ConsumeList);
        power = Level == 0 ? next.Value + ExtraConsumption : current?.Value ?? 0;
        isSatisfied = Level == 0 ? SimManager.Instance.SurplusElectricityCache >= power : ConsumeUtility.Check(current, next);
        return true;
    }

    /// <returns>Whether the next level takes time.</returns>
    public bool CheckTimeRequire(out float time) => (time = GetUpgradeTime()) > 0;

    private T? FindRequirement<T>(out bool isSatisfied) where T : UnlockConditionBase
    {
        var condition = NextLevel?.UnlockConditions.OfType<T>().FirstOrDefault();
        isSatisfied = condition == null || UnlockConditionUtility.Check(this, condition);
        return condition;
    }
}

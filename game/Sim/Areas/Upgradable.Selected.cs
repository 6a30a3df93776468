namespace Festival.Game.Sim;

// The rows of the upgrade page: its own values, not those of the whole area.
public abstract partial class Upgradable : DevZoneUpgradeSelectedTarget
{
    public abstract List<DevZoneUiSelectedTargetPropertyType> SelectedTargetProperty_Types { get; }
    public abstract string SelectedTarget_IconAddress { get; }

    public int SelectedTarget_Level => Level;
    public bool SelectedTarget_IsMaxLevel => IsMaxLevel;
    public bool SelectedTarget_CanUnlockNextLevel => CanUnlockNextLevel_Cache;
    public bool SelectedTarget_CheckUpgradeCost => CheckUpgradeCost();
    public bool SelectedTarget_CheckUpgradeConsume => CheckUpgradeConsume();
    public bool SelectedTarget_CheckPreContion => CanPreContionEnough();

    public void SelectedTargetProperty_CustomerFlowUp(out int value, out int? changeValue) =>
        changeValue = ChangeFrom(value = Customer_Cache, NextBuff<BuffInfo_Customer>()?.Value);

    public void SelectedTargetProperty_TipUp(out int value, out int? changeValue) =>
        changeValue = ChangeFrom(value = Tip_Cache, NextBuff<BuffInfo_Tip>()?.Value);

    public void SelectedTargetProperty_InteractTimeDown(out float value, out float? changeValue)
    {
        value = VisitSeconds;
        changeValue = NextBuff<BuffInfo_InteractionTime>() is { } next
            ? ChangeFrom(value, Math.Max(0, next.Value - (NextBuff<BuffInfo_Time>()?.Value ?? 0)))
            : null;
    }

    /// <summary>Places to stand count like all others.</summary>
    public void SelectedTargetProperty_CapacityUp(out int value, out int? changeValue)
    {
        var (standing, others) = (NextBuff<BuffInfo_MaxStandCount>()?.Value, NextBuff<BuffInfo_MaxCrowdCount>()?.Value);
        value = MaxStandCount_Cache + MaxCrowdCount_Cache;
        changeValue = standing == null && others == null ? null : ChangeFrom(value, (standing ?? MaxStandCount_Cache) + (others ?? MaxCrowdCount_Cache));
    }

    public void SelectedTargetProperty_SettlementAmountUp(out int value, out int? changeValue) =>
        changeValue = ChangeFrom(value = Cash_Cache, NextBuff<BuffInfo_Cash>()?.Value);

    public void SelectedTargetProperty_TicketPriceUp(out int value, out int? changeValue) => SelectedTargetProperty_SettlementAmountUp(out value, out changeValue);

    public void SelectedTargetProperty_PowerGenerationUp(out int value, out int? changeValue) =>
        changeValue = ChangeFrom(value = PowerGeneration_Cache, NextBuff<BuffInfo_Power>()?.Value);

    public void SelectedTargetProperty_PowerConsumptionUp(out int value, out int? changeValue) =>
        changeValue = ChangeFrom(value = ElectricityConsumption_Cache, ConsumeUtility.Find<ConsumeInfo_Power>(NextLevel?.ConsumeList)?.Value);

    public abstract void SelectedTarget_HighlightModel(List<SceneObject> models);

    protected static void AddVisible(List<SceneObject> models, List<DevZoneLevelArt> looks)
    {
        foreach (var look in looks)
            if (look.Art.IsActive)
                models.Add(look.Art);
    }

    protected static T? ChangeFrom<T>(T value, T? next) where T : struct, INumber<T> => next is { } later && later != value ? later - value : null;

    protected T? NextBuff<T>() where T : BuffInfo => BuffUtility.Find<T>(NextLevel?.BuffList);
}

namespace Festival.Game.Sim;

/// <summary>What the upgrade page shows of the area or facility that is selected on it. A change is null when the next level brings none.</summary>
public interface DevZoneUpgradeSelectedTarget
{
    List<DevZoneUiSelectedTargetPropertyType> SelectedTargetProperty_Types { get; }

    void SelectedTargetProperty_CustomerFlowUp(out int value, out int? changeValue);
    void SelectedTargetProperty_TipUp(out int value, out int? changeValue);
    void SelectedTargetProperty_InteractTimeDown(out float value, out float? changeValue);
    void SelectedTargetProperty_CapacityUp(out int value, out int? changeValue);
    void SelectedTargetProperty_SettlementAmountUp(out int value, out int? changeValue);
    void SelectedTargetProperty_PowerGenerationUp(out int value, out int? changeValue);
    void SelectedTargetProperty_PowerConsumptionUp(out int value, out int? changeValue);
    void SelectedTargetProperty_TicketPriceUp(out int value, out int? changeValue);

    int SelectedTarget_Level { get; }
    bool SelectedTarget_IsMaxLevel { get; }
    bool SelectedTarget_CanUnlockNextLevel { get; }
    bool SelectedTarget_CheckUpgradeCost { get; }
    bool SelectedTarget_CheckUpgradeConsume { get; }
    bool SelectedTarget_CheckPreContion { get; }

    /// <summary>Adds what the player sees of it now, or the place where it will stand.</summary>
    void SelectedTarget_HighlightModel(List<SceneObject> models);

    string SelectedTarget_IconAddress { get; }
}

namespace Festival.Game.Management;

/// <summary>One figure of an area or facility, and what the next level makes of it.</summary>
public sealed class DevZoneUpgradeTargetProperty : Component
{
    public Image PropertyIconImage = null!;
    public Text PropertyValueText = null!;

    // For better and for worse.
    public Text PropertyChangeValueText = null!;
    public Text PropertyChangeValueText_Negative = null!;

    public void SetData(DevZoneUiSelectedTargetPropertyType type, DevZoneUpgradeSelectedTarget target)
    {
        var look = GameUiConfig.Instance.DevZoneUpgradePage_SelectedTargetPropertyInfo[type];
        var (value, change) = Read(type, target);
        bool isBetter = change > 0 == look.PositiveDirection;
        PropertyIconImage.Source = look.PropertyIcon.Address;
        PropertyValueText.Value = FormatUtility.FormatNumber(value, useSeparator: true);
        PropertyChangeValueText.Value = PropertyChangeValueText_Negative.Value = FormatUtility.FormatNumber(change, useSeparator: true, showPositiveSign: true);
        PropertyChangeValueText.SetActive(change != null && isBetter);
        PropertyChangeValueText_Negative.SetActive(change != null && !isBetter);
    }

    private static (float Value, float? Change) Read(DevZoneUiSelectedTargetPropertyType type, DevZoneUpgradeSelectedTarget target)
    {
        int value;
        int? change;
        switch (type)
        {
            case DevZoneUiSelectedTargetPropertyType.CustomerUp: target.SelectedTargetProperty_CustomerFlowUp(out value, out change); break;
            case DevZoneUiSelectedTargetPropertyType.TipUp: target.SelectedTargetProperty_TipUp(out value, out change); break;
            case DevZoneUiSelectedTargetPropertyType.MaxCrowdCountUp: target.SelectedTargetProperty_CapacityUp(out value, out change); break;
            case DevZoneUiSelectedTargetPropertyType.TotalSettlementAmountUp: target.SelectedTargetProperty_SettlementAmountUp(out value, out change); break;
            case DevZoneUiSelectedTargetPropertyType.PowerGenerationUp: target.SelectedTargetProperty_PowerGenerationUp(out value, out change); break;
            case DevZoneUiSelectedTargetPropertyType.TicketPriceUp: target.SelectedTargetProperty_TicketPriceUp(out value, out change); break;
            case DevZoneUiSelectedTargetPropertyType.PowerConsumptionUp: target.SelectedTargetProperty_PowerConsumptionUp(out value, out change); break;
            case DevZoneUiSelectedTargetPropertyType.InteractionTimeDown:
                target.SelectedTargetProperty_InteractTimeDown(out float seconds, out float? secondsChange);
                // What is not built yet takes no time: there is nothing to compare with.
                return seconds == 0 && secondsChange is { } first ? (first, null) : (seconds, secondsChange);
            default: throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
        return (value, change);
    }
}

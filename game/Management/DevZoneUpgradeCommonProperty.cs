namespace Festival.Game.Management;

/// <summary>One figure of a whole area.</summary>
public sealed class DevZoneUpgradeCommonProperty : Component
{
    public Text PropertyNameText = null!;
    public Image PropertyIconImage = null!;
    public Text PropertyValueText = null!;

    public void SetData(DevZoneUiShowType showType, string value)
    {
        var look = GameUiConfig.Instance.DevZoneUpgradePage_PropertyInfo[showType];
        PropertyNameText.Value = UiUtility.GetText(look.PropertyNameIdt);
        PropertyIconImage.Source = look.PropertyIcon.Address;
        PropertyValueText.Value = value;
    }
}

namespace Festival.Game.Management;

/// <summary>One figure of a stage. Its name and picture stand in the template.</summary>
public sealed class DevZoneUpgradeStageProperty : Component
{
    public Text PropertyValueText = null!;

    public void SetData(string value) => PropertyValueText.Value = value;
}

namespace Festival.Game.Management;

/// <summary>How many visitors get through one station of their day, beside the busiest one.</summary>
public sealed class DataStatisticsPage_CustomerFlow : Component
{
    public Text Text = null!;
    public ProgressBar Slider = null!;

    public void SetData(int count, float stability)
    {
        Text.Value = UiUtility.GetText(GameUiConfig.Instance.DataStatisticsPage_CustomerFlowIdt, FormatUtility.FormatNumber(count, useSeparator: true));
        Slider.Value = stability;
        Slider.Bar = stability < 0.5f ? "barLow" : stability < 0.75f ? "bar" : "barHigh";
    }
}

namespace Festival.Game.Management;

public sealed class DataStatisticsPage_BuffTitle : Component
{
    public Text TitleText = null!;

    public void SetData(string title) => TitleText.Value = title;
}

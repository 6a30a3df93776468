namespace Festival.Game.Platform;

public enum AnalyticEventPlatform { Adjust, AnalyticsSdk }

public sealed class AnalyticsInfo
{
    [RowKey] public string key = "";
    public int value;
}

public sealed class AnalyticEventPlatformRecord
{
    [RowKey] public AnalyticEventPlatform Platform;
    public List<string> TriggeredAnalyticEventIds = [];
}

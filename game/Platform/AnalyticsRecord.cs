namespace Festival.Game.Platform;

public enum AnalyticEventPlatform { Adjust, AnalyticsSdk }

public sealed class AnalyticsInfo
{
    public string key = "";
    public int value;
}

public sealed class AnalyticEventPlatformRecord
{
    public AnalyticEventPlatform Platform;
    public List<string> TriggeredAnalyticEventIds = [];
}

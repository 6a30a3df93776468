namespace Festival.Game.Platform;

/// <summary>Reports as the game sends them.</summary>
public static class SdkAnalyticsManager
{
    public static void Init() { }
}

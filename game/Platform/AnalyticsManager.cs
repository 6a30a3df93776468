namespace Festival.Game.Platform;

/// <summary>What the features report about how the game is played.</summary>
public static class AnalyticsManager
{
    public static void InitPost() { }
    public static void OnGameStart() { }
    public static void OnGameExit() { }
    public static void EASUserSetOnce(string key, string value) { }
}

namespace Festival.Game.Platform;

/// <summary>Whoever hears how the game is played.</summary>
public interface ISdkAnalyticsHandler
{
    void EASEvent(string eventId, IReadOnlyDictionary<string, string> parameters);
    void EASUserSetOnce(IReadOnlyDictionary<string, string> properties);
}

/// <summary>Hears everything and tells nobody: this game reports nothing about its players.</summary>
public sealed class SdkAnalyticsDummyHandler : ISdkAnalyticsHandler
{
    public void EASEvent(string eventId, IReadOnlyDictionary<string, string> parameters) { }
    public void EASUserSetOnce(IReadOnlyDictionary<string, string> properties) { }
}

/// <summary>Reports as the game sends them.</summary>
public static class SdkAnalyticsManager
{
    private static Slot Current => Session.Current.Get<Slot>();

    public static void Init() => Current.Handler = new SdkAnalyticsDummyHandler();

    public static void EASEvent(string eventId, IReadOnlyDictionary<string, string> parameters) => Current.Handler?.EASEvent(eventId, parameters);
    public static void EASUserSetOnce(IReadOnlyDictionary<string, string> properties) => Current.Handler?.EASUserSetOnce(properties);

    private sealed class Slot
    {
        public ISdkAnalyticsHandler? Handler;
    }
}

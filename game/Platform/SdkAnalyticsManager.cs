namespace Festival.Game.Platform;

/// <summary>Reports as the game sends them. Before its start nobody listens.</summary>
public static class SdkAnalyticsManager
{
    private static Slot Current => Session.Current.Get<Slot>();

    public static void Init() => Current.Handler = new SdkAnalyticsDummyHandler();

    public static void EASEvent(string eventId, IReadOnlyDictionary<string, string> parameters) => Current.Handler?.EASEvent(eventId, parameters);
    public static void EASUserSet(string key, string value) => Current.Handler?.EASUserSet(key, value);
    public static void EASUserSetOnce(string key, string value) => Current.Handler?.EASUserSetOnce(key, value);
    public static void EASUserAdd(string key, double amount) => Current.Handler?.EASUserAdd(key, amount);
    public static void AdjustSetEvent(string eventId) => Current.Handler?.AdjustEvent(eventId);
    public static void AnalyticsSdkEvent(string eventId, double revenue) => Current.Handler?.AnalyticsSdkEvent(eventId, revenue);

    private sealed class Slot
    {
        public ISdkAnalyticsHandler? Handler;
    }
}

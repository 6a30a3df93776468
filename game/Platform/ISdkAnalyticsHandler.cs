namespace Festival.Game.Platform;

/// <summary>Whoever hears how the game is played.</summary>
public interface ISdkAnalyticsHandler
{
    /// <param name="parameters">The same dictionary at every call: copy what is kept.</param>
    void EASEvent(string eventId, IReadOnlyDictionary<string, string> parameters);
    void EASUserSet(string key, string value);

    /// <summary>Only the first value counts.</summary>
    void EASUserSetOnce(string key, string value);
    void EASUserAdd(string key, double amount);

    /// <summary>A milestone that campaigns are measured by.</summary>
    void AdjustEvent(string eventId);

    /// <summary>A milestone with the dollars that it was worth.</summary>
    void AnalyticsSdkEvent(string eventId, double revenue);
}

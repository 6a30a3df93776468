namespace Festival.Game.Platform;

/// <summary>The counters behind the reports, and which milestones have been reported: each of them once in a player's life.</summary>
public sealed class AnalyticsRecordManager : IRecorderHandler
{
    private readonly Dictionary<string, int> _analyticsInfos = [];
    private readonly Dictionary<AnalyticEventPlatform, HashSet<string>> _triggered = [];
    private double _iapRevenueForEditor;

    /// <summary>Adverts watched to their end.</summary>
    public int TotalAdWatchCount { get; private set; }

    /// <summary>Gift codes of the kind that everybody may use only one of.</summary>
    public int GiftCDKeyUseCount { get; private set; }

    public void Load(GameRecord record)
    {
        _iapRevenueForEditor = record.iapRevenueForEditor;
        (TotalAdWatchCount, GiftCDKeyUseCount) = (record.TotalAdWatchCount, record.GiftCDKeyUseCount);
        _analyticsInfos.Clear();
        foreach (var info in record.analyticsInfos)
            _analyticsInfos[info.key] = info.value;
        _triggered.Clear();
        foreach (var platform in record.AnalyticEventPlatformRecords)
            _triggered[platform.Platform] = [.. platform.TriggeredAnalyticEventIds];
    }

    public void Save(GameRecord record)
    {
        record.iapRevenueForEditor = _iapRevenueForEditor;
        (record.TotalAdWatchCount, record.GiftCDKeyUseCount) = (TotalAdWatchCount, GiftCDKeyUseCount);
        record.analyticsInfos = [.. _analyticsInfos.Select(static info => new AnalyticsInfo { key = info.Key, value = info.Value })];
        record.AnalyticEventPlatformRecords = [.. _triggered.Select(static sent => new AnalyticEventPlatformRecord { Platform = sent.Key, TriggeredAnalyticEventIds = [.. sent.Value] })];
    }

    public int GetAnalyticsData(string id) => _analyticsInfos.GetValueOrDefault(id);

    public void SetAnalyticsData(string id, int num)
    {
        using var save = new RecordTransaction(ETransactionName.AnalyticsChange);
        _analyticsInfos[id] = num;
    }

    public void AddAnalyticsData(string id, int num) => SetAnalyticsData(id, GetAnalyticsData(id) + num);

    public bool IsAnalyticEventTriggered(AnalyticEventPlatform platform, string eventId) => _triggered.TryGetValue(platform, out var sent) && sent.Contains(eventId);

    /// <summary>Saved with the next change.</summary>
    public void RecordAnalyticEventTriggered(AnalyticEventPlatform platform, string eventId)
    {
        if (!_triggered.TryGetValue(platform, out var sent))
            _triggered[platform] = sent = [];
        sent.Add(eventId);
    }

    /// <summary>Saved with what the advert brings.</summary>
    public void RecordAdWatched() => TotalAdWatchCount = Math.Min(TotalAdWatchCount, int.MaxValue - 2) + 1;

    /// <summary>Inside the change that pays for the code.</summary>
    public void RecordGiftCodeUsed() => GiftCDKeyUseCount++;
}

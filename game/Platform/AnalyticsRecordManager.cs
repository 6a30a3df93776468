namespace Festival.Game.Platform;

/// <summary>The counters behind the reports. Not open yet: it keeps what was saved and answers for a locked feature.</summary>
public sealed class AnalyticsRecordManager() : LockedFeature(
    [
        nameof(GameRecord.analyticsInfos), nameof(GameRecord.iapRevenueForEditor), nameof(GameRecord.AnalyticEventPlatformRecords),
        nameof(GameRecord.TotalAdWatchCount), nameof(GameRecord.GiftCDKeyUseCount)
    ]);

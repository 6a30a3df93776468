namespace Festival.Game.Platform;

/// <summary>The counters behind the reports.</summary>
public sealed class AnalyticsRecordManager() : LockedFeature(
    [
        nameof(GameRecord.analyticsInfos), nameof(GameRecord.iapRevenueForEditor), nameof(GameRecord.AnalyticEventPlatformRecords),
        nameof(GameRecord.TotalAdWatchCount), nameof(GameRecord.GiftCDKeyUseCount)
    ]);

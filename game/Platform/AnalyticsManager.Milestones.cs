namespace Festival.Game.Platform;

// Milestones are reported once in a player's life, in the order of their size.
public static partial class AnalyticsManager
{
    private static readonly IReadOnlyList<int> Levels = [10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 150, 200];
    private static readonly IReadOnlyList<int> Adverts = [6, 7, 8, 9, 10, 11, 12, 13, 14, 15];
    private static readonly IReadOnlyList<int> Dollars = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 20];
    private static readonly IReadOnlyList<int> DaysWithWorth = [1, 3, 7];
    private static readonly IReadOnlyList<(MusicianQualityType Quality, int Count)> MusicianUpgrades = [(MusicianQualityType.B, 1), (MusicianQualityType.B, 3), (MusicianQualityType.A, 9)];

    private static readonly IReadOnlyList<(int Area, int Count)> AreaUpgrades =
        [(1001, 1), (1001, 2), (1001, 3), (1002, 1), (1003, 1), (1008, 1), (1008, 2), (1010, 1), (1010, 2), (1014, 3)];

    /// <summary>The first day lasts a second longer.</summary>
    private static bool IsInFirstDay => Account.GetTimePassFromFirstLogin() <= TimeSpan.SecondsPerDay;

    public static void OnPlayerLevelReach()
    {
        int now = Account.GlobalPlayerLevel, start = Current.LevelAtStart;
        foreach (int level in Levels)
            if (level >= start && level <= now)
                Reach($"PlayerLevel_{level}");
    }

    public static void SomeQualityMusicianLevelUpCountReach(MusicianQualityType quality)
    {
        foreach (var (kind, count) in MusicianUpgrades)
            if (count > Current.MusicianUpgradesAtStart.GetValueOrDefault(kind) && count <= Game.MusicianManager.GetMusicianQualityUpgradeCounter(kind))
                Reach($"MusicianUpgrades_{kind}_{count}");
    }

    public static void OnDevZoneUpgradeTimesReach(int devZoneId)
    {
        foreach (var (area, count) in AreaUpgrades)
            if (area == devZoneId && count <= Game.SimManager.GetDevZoneUpgradeTimes(area))
                Reach($"AreaUpgrades_{area}_{count}");
    }

    public static void OnFirstDayRevenue_WatchAds()
    {
        if (!IsInFirstDay)
            return;
        foreach (int count in Adverts)
            if (count <= Game.AnalyticsRecordManager.TotalAdWatchCount)
                Reach($"AdvertsOnFirstDay_{count}");
    }

    /// <summary>Every midnight: what a player of so many days has been worth.</summary>
    public static void OnDayPassRevenueReport_IAAIAP()
    {
        foreach (int days in DaysWithWorth)
            if (Account.GetTimePassFromFirstLogin() >= days * TimeSpan.SecondsPerDay)
                Reach($"LTV_{days}Day_IAAIAP", Worth);
    }

    private static double Worth => Account.GetAdRevenue() + Account.GetIapRevenue();

    private static void OnFirstDayRevenue_IAA_IAP()
    {
        if (!IsInFirstDay)
            return;
        foreach (int dollars in Dollars)
            if (dollars <= Worth)
                Reach($"LTV_OneDay_{dollars:00}dollar", Worth);
    }

    private static void RememberStart()
    {
        Current.LevelAtStart = Account.GlobalPlayerLevel;
        foreach (var quality in Enum.GetValues<MusicianQualityType>())
            Current.MusicianUpgradesAtStart[quality] = Game.MusicianManager.GetMusicianQualityUpgradeCounter(quality);
    }

    private static void Reach(string eventId)
    {
        if (IsNew(AnalyticEventPlatform.Adjust, eventId))
            SdkAnalyticsManager.AdjustSetEvent(eventId);
    }

    private static void Reach(string eventId, double worth)
    {
        if (IsNew(AnalyticEventPlatform.AnalyticsSdk, eventId))
            SdkAnalyticsManager.AnalyticsSdkEvent(eventId, worth);
    }

    private static bool IsNew(AnalyticEventPlatform platform, string eventId)
    {
        var records = Game.AnalyticsRecordManager;
        if (records.IsAnalyticEventTriggered(platform, eventId))
            return false;
        records.RecordAnalyticEventTriggered(platform, eventId);
        return true;
    }
}

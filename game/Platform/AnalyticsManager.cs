namespace Festival.Game.Platform;

/// <summary>What the features report about how the game is played. There is nobody to send it to, so the calls end here.</summary>
public static class AnalyticsManager
{
    public static void Init() { }
    public static void InitPost() { }
    public static void OnGameStart() { }
    public static void OnGameExit() { }
    public static void OnGuide(string? step) { }
    public static void OnNormalKeyChanged(string value) { }
    public static void OnRareKeyChanged(string value) { }
    public static void OnEpicKeyChanged(string value) { }
    public static void OnNoAdChanged(bool isNoAd) { }
    public static void OnPlayerLevelReach() { }
    public static void OnGemGet(string source, int number, string id) { }
    public static void OnGemConsume(string source, long number) { }
    public static void OnGoldConsume(string source, long number) { }
    public static void OnCashGet(string source, long number) { }
    public static void OnCashConsume(string source, long number) { }
    public static void OnEnterSimLevel(int mapId) { }
    public static void OnAreaItemLeUp(bool isArea, int areaBelongID, int areaItemId, int levelId) { }
    public static void OnDevZoneUpgradeTimesReach(int devZoneId) { }
    public static void OnWeeklyOrder(int weeklyId) { }
    public static void OnDayPassRevenueReport_IAAIAP() { }
    public static void OnDaySwitch(string before, string after) { }
    public static void EASUserSet(string key, string value) { }
    public static void OnAlbumConsume(string source, long number) { }
    public static void OnLikeConsume(string source, long number) { }
    public static void OnSingerChanged(string value) { }
    public static void OnMusicianLvUp(int musicianId, string quality, int level, int fame) { }
    public static void OnSingerGet(string source, int musicianId, MusicianQualityType quality, int number) { }
    public static void OnSingerFragmentConsume(string source, MusicianQualityType quality, int number) { }
    public static void SomeQualityMusicianLevelUpCountReach(MusicianQualityType quality) { }
    public static void OnMusicRankClaim(int points, int place) { }
    public static void OnTask(int questId, string stage) { }
    public static void OnWorldTour(int agencyLevel, int concertId, string stage) { }
    public static void OnChapterTask(int questId, string stage) { }
    public static void OnChapterDailyTask(int taskId, string stage) { }
    public static void OnRewardVideoBtnShow(VideoSceneId sid) { }
    public static void ResetPageAdShowCount(VideoSceneId sid) { }
    public static void OnGetVideoReward(VideoSceneId sid, bool isFree) { }
    public static void EASUserSetOnce(string key, string value) => SdkAnalyticsManager.EASUserSetOnce(new Dictionary<string, string> { [key] = value });
}

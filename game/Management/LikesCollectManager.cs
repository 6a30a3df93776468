namespace Festival.Game.Management;

/// <summary>The fan fences that gather likes.</summary>
public sealed class LikesCollectManager() : LockedFeature(
    [
        nameof(GameRecord.LikesCollectSystemVersion), nameof(GameRecord.GameLevelLikesCollectorRecords),
        nameof(GameRecord.CollectAtOnceTimesInDay), nameof(GameRecord.AdsCollectAtOnceTimesInDay),
        nameof(GameRecord.IsTemporaryAutoCollectRunning), nameof(GameRecord.LastTempAutoCollectStartTimeStamp),
        nameof(GameRecord.IsTemporaryCollectSpeedUpRunning), nameof(GameRecord.LastTempCollectSpeedUpStartTimeStamp)
    ])
{
    public int EvaluateLikesGenerateInRealMinutes(float minutes) => 0;
    public void RedirectUIToFirstCollector() => Enter();
    public void EnterGameLevel(int mapId) { }
    public void LeaveGameLevel() { }
}

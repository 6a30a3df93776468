namespace Festival.Game.Shows;

/// <summary>Bottled Encores for those who missed a show.</summary>
public sealed class ReliveOrderManager() : LockedFeature(
    [
        nameof(GameRecord.ReliveOrderVersion), nameof(GameRecord.GameLevelReliveOrdersRecord), nameof(GameRecord.FreeRefreshOrderCountToday),
        nameof(GameRecord.AdsRefreshOrderCountToday), nameof(GameRecord.SucceedOrderCountToday), nameof(GameRecord.PageCloseTime)
    ], unlockPlayerLevel: 10)
{
    public void EnterReliveOrderUI() => Enter();
    public void EnterGameLevel(int mapId) { }
    public void LeaveGameLevel() { }
}

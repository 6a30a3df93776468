namespace Festival.Game.Shows;

/// <summary>Bottled Encores for those who missed a show.</summary>
public sealed class ReliveOrderManager() : LockedFeature(
    [
        nameof(GameRecord.ReliveOrderVersion), nameof(GameRecord.GameLevelReliveOrdersRecord), nameof(GameRecord.FreeRefreshOrderCountToday),
        nameof(GameRecord.AdsRefreshOrderCountToday), nameof(GameRecord.SucceedOrderCountToday), nameof(GameRecord.PageCloseTime)
    ])
{
    private const int UnlockPlayerLevel = 10;

    public void EnterReliveOrderUI() => AnswerLocked(UnlockPlayerLevel, messageId: 804);
    public void EnterGameLevel(int mapId) { }
    public void LeaveGameLevel() { }
}

namespace Festival.Game.TalentShow;

/// <summary>The Wobbly Stage.</summary>
public sealed class TheVocalManager() : LockedFeature(
    [
        nameof(GameRecord.HasTheVocalSystemUnlock), nameof(GameRecord.runningTheVocalTask), nameof(GameRecord.runningTheVocalShop),
        nameof(GameRecord.runningTheVocalRank), nameof(GameRecord.TheVocalVersion), nameof(GameRecord.TheVocalRunningThemeRecords),
        nameof(GameRecord.IsShowTicketRefreshStart), nameof(GameRecord.ShowTicketRefreshStartTime), nameof(GameRecord.FreeAdsTimes)
    ], unlockPlayerLevel: 88)
{
    public void EnterTheVocalPage(bool needAnim) => Enter();
    public void AddShowTicket() { }
    public void ChecktShowTicketNeedRefresh() { }
}

namespace Festival.Game.WorldTour;

/// <summary>Concerts abroad and the agency that books them.</summary>
public sealed class WorldTourManager() : LockedFeature(
    [
        nameof(GameRecord.HasWorldTourSystemUnlock), nameof(GameRecord.WorldTourVersion), nameof(GameRecord.WorldTourMapRecords),
        nameof(GameRecord.Level), nameof(GameRecord.TourNum), nameof(GameRecord.DailyFreshCount), nameof(GameRecord.DailyAdsFreshCount),
        nameof(GameRecord.AdFreshStillCount), nameof(GameRecord.LevelUpgradeFreshNeedCount), nameof(GameRecord.ActiveActions),
        nameof(GameRecord.ShowActionFreshCount), nameof(GameRecord.CompletedAdActionIds), nameof(GameRecord.RewardLevelIds),
        nameof(GameRecord.WorldTourSkipAdsFreshCount)
    ], unlockPlayerLevel: 175)
{
    public bool IsWorldTourUIEnable => false;
    public void EnterWorldTourFunction() => Enter();
}

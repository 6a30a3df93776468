namespace Festival.Game.Progression;

/// <summary>The Hum Chart: the day's place among other festivals.</summary>
public sealed class RankManager() : LockedFeature(
    [
        nameof(GameRecord.RankSystemVersion), nameof(GameRecord.HasRankSystemUnlock), nameof(GameRecord.RankRewardPhase),
        nameof(GameRecord.PlayerRankOpenBoxRecord), nameof(GameRecord.RankRecord)
    ])
{
    public bool CheckHaveRankReward() => false;

    /// <summary>An upgrade brings points, which fly from the button that was tapped.</summary>
    public void OnDevZoneUpgrade(Button upgradeButton, Facility facility) { }
    public void OnLevelUpMusician(Button upgradeButton) { }
    public void OnRankUpMusician(Button upgradeButton) { }
}

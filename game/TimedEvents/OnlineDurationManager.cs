namespace Festival.Game.TimedEvents;

/// <summary>Presents for the time played today.</summary>
public sealed class OnlineDurationManager() : LockedFeature(
    [
        nameof(GameRecord.HasOnlineDurationSystemUnlock), nameof(GameRecord.onlineDurationToday),
        nameof(GameRecord.adRewardNumberProgressToday), nameof(GameRecord.paidRewardNumberProgress),
        nameof(GameRecord.isOnlineDurationPaid), nameof(GameRecord.isFirstAdRewardSkiped), nameof(GameRecord.freeRewardStates),
        nameof(GameRecord.adRewardStates), nameof(GameRecord.paidRewardStates), nameof(GameRecord.lastOnlineDateTime),
        nameof(GameRecord.currentPaidRewardEndDateTime), nameof(GameRecord.nextPaidRewardStartDateTime),
        nameof(GameRecord.dayCountFromUnlocked), nameof(GameRecord.isRewardedToday), nameof(GameRecord.FreeRewardedValueStrings),
        nameof(GameRecord.isAdOrPaidRewardRedDotChecked), nameof(GameRecord.unlockPopUpPage), nameof(GameRecord.isPaidRewardRedDotChecked),
        nameof(GameRecord.isFirstPaidRewardEffectHide), nameof(GameRecord.IapFirstBuy)
    ])
{
    /// <summary>Seconds of play today.</summary>
    public float OnlineDurationToday => 0;
}

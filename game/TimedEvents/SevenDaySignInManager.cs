namespace Festival.Game.TimedEvents;

/// <summary>A present for every day that the player looks in.</summary>
public sealed class SevenDaySignInManager() : LockedFeature(
    [
        nameof(GameRecord.HasSevenDaySignInSystemUnlock), nameof(GameRecord.sevenDaySignInInfoRecord)
    ]);

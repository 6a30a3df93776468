namespace Festival.Game.TimedEvents;

/// <summary>A present for every day that the player looks in. Not open yet: it keeps what was saved and answers for a locked feature.</summary>
public sealed class SevenDaySignInManager() : LockedFeature(
    [
        nameof(GameRecord.HasSevenDaySignInSystemUnlock), nameof(GameRecord.sevenDaySignInInfoRecord)
    ]);

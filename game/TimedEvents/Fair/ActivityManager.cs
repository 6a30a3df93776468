namespace Festival.Game.TimedEvents;

/// <summary>The Village Fair.</summary>
public sealed class ActivityManager() : LockedFeature(
    [
        nameof(GameRecord.ActivitySystemVersion), nameof(GameRecord.HasActivitySystemUnlock), nameof(GameRecord.ActivityStartTimeStamp),
        nameof(GameRecord.ActivityProgressIndex), nameof(GameRecord.HasActivityRunning), nameof(GameRecord.RunningActivity)
    ]);

namespace Festival.Game.TimedEvents;

/// <summary>Pip's Ladder.</summary>
public sealed class LadderGiftManager() : LockedFeature(
    [
        nameof(GameRecord.LadderGiftSystemVersion), nameof(GameRecord.HasLadderGiftSystemUnlock), nameof(GameRecord.Points),
        nameof(GameRecord.LadderGiftGroupId), nameof(GameRecord.LadderGiftStartTimestamp), nameof(GameRecord.rewardPhase),
        nameof(GameRecord.rewardGift)
    ])
{
    public bool IsEntryUICanDisplay() => false;
}

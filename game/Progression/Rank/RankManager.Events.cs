namespace Festival.Game.Progression;

// What the chart tells.
public sealed partial class RankManager
{
    public readonly record struct RankSystemUnlockEventData;
    public readonly record struct NewRankStartEvent;
    public readonly record struct NewRankEndEvent;
    public readonly record struct PlayerScoreAddEvent(long OldValue, long NewValue);

    /// <param name="RankChangeNum">Below 0 when the player climbs.</param>
    public readonly record struct RankChangeEvent(int RankChangeNum);

    /// <summary>Another rival may show a new score.</summary>
    public readonly record struct RankFakerPlayerChangeEvent;
    public readonly record struct RankPhaseTakeRewardEvent;
    public readonly record struct RankRewardTakeEvent;
}

namespace Festival.Game.DataTables;

/// <summary>A reward for the number of wheel tasks done. Row n stands in the n-th place of the page.</summary>
public sealed class TurntableTaskProcessRewardInfo : TrackRewardInfo;

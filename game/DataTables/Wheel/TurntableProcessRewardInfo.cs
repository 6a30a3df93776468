namespace Festival.Game.DataTables;

/// <summary>A reward for the day's number of spins.</summary>
public sealed class TurntableProcessRewardInfo : TrackRewardInfo;

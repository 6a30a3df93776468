namespace Festival.Game.DataTables;

/// <summary>What yesterday's place in the talent show earns.</summary>
public sealed class TheVocalRankRewardInfo : TableBean
{
    /// <summary>The place, counted from 1.</summary>
    public int Id;
    public List<CommonRewardData> Rewards = [];
}

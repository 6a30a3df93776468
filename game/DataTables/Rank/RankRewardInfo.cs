namespace Festival.Game.DataTables;

/// <summary>What yesterday's place in the music rank earns.</summary>
public sealed class RankRewardInfo : TableBean
{
    /// <summary>The place, counted from 1.</summary>
    public int Id;
    public List<CommonRewardData> Rewards = [];
}

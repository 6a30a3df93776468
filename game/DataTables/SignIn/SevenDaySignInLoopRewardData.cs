namespace Festival.Game.DataTables;

/// <summary>What every morning after the seventh brings: one or two kinds. Only the first row counts.</summary>
public sealed class SevenDaySignInLoopRewardData : TableBean
{
    public int Id;
    public List<CommonRewardType> LoopRewardTypes = [];
    public List<int> LoopRewardCounts = [];
}

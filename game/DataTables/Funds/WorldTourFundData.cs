namespace Festival.Game.DataTables;

/// <summary>A step of a map's tour fund. The steps of one map have consecutive ids.</summary>
public sealed class WorldTourFundData : TableBean
{
    public int Id;
    [KeyOf<LevelDataInfo>] public int MapId;
    /// <summary>The score of the map that opens the step.</summary>
    public int Rank;
    public CommonRewardData BaseReward = new();
    public CommonRewardData AdvancedReward = new();
}

namespace Festival.Game.DataTables;

/// <summary>What a growth fund pays once the map reaches a score.</summary>
public sealed class GrowthFundData : TableBean
{
    public int Id;
    [KeyOf<LevelDataInfo>] public int MapId;
    public int Rank;
    public CommonRewardData BaseReward = new();
    public CommonRewardData AdvancedReward = new();
}

namespace Festival.Game.DataTables;

public sealed class WorldTourAreaRewardData : TableBean
{
    public int Id;
    public List<RewardInfo> Rewards = [];
}

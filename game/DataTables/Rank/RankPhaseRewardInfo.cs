namespace Festival.Game.DataTables;

/// <summary>A reward on the way through the day's rank points. The last one is the big one.</summary>
public sealed class RankPhaseRewardInfo : TableBean
{
    public int Id;
    public int Points;
    public CommonRewardType RewardType;
    public int RewardValue;
    [Address] public string Icon = "";
}

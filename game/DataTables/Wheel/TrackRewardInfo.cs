namespace Festival.Game.DataTables;

/// <summary>A present for having done something so often today.</summary>
public abstract class TrackRewardInfo : TableBean
{
    public int Id;
    public int ContionValue;
    public int RewardValue;
    public CommonRewardType RewardType;
}

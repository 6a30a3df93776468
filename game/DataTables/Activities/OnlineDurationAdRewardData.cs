namespace Festival.Game.DataTables;

/// <summary>A further present once enough of the free ones are claimed on a day.</summary>
public sealed class OnlineDurationAdRewardData : TableBean
{
    public int Id;

    /// <summary>Beyond those that the rows before need.</summary>
    public int Number;
    public List<CommonRewardData> AdReward = [];

    /// <summary>Counted from 1.</summary>
    public int IconIndex;
}

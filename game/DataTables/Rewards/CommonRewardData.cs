namespace Festival.Game.DataTables;

/// <summary>A reward by its kind. Cash counts minutes of income here.</summary>
public sealed class CommonRewardData : TableBean
{
    public CommonRewardType RewardType;
    public int Value;
    /// <summary>For a musician: the level that he comes with.</summary>
    public List<int> IntParameterList = [];
}

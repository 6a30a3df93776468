namespace Festival.Game.DataTables;

/// <summary>One reward: a kind and how much of it.</summary>
public sealed class CommonRewardData : TableBean
{
    public CommonRewardType RewardType;

    /// <summary>An amount, or the id of an assistant or musician. Cash counts minutes of the map's income; CashFixed is plain cash.</summary>
    public int Value;

    /// <summary>For a musician: the level that it comes with.</summary>
    public List<int> IntParameterList = [];
}

namespace Festival.Game.DataTables;

/// <summary>A lucky wheel, and how long it stands. The next one follows, the first comes after the last.</summary>
public sealed class TurntableWheelRewardInfo : TableBean
{
    public int GroupId;
    /// <summary>Minutes in which it can be spun.</summary>
    public int LifeTime;
    /// <summary>Minutes of rest afterwards.</summary>
    public int CD;
    /// <summary>In their order round the wheel.</summary>
    public List<TurntableItemInfo> TurntableItemList = [];
}

/// <summary>A slice of a lucky wheel.</summary>
public sealed class TurntableItemInfo : TableBean
{
    public int Id;
    public CommonRewardType RewardType;
    public int RewardValue;
    public int Probability;
    /// <summary>The weight among the big ones, once it is certain that one of them is won.</summary>
    public int Bigprobability;
    public int IsBig;
    [Address] public string Icon = "";
    public List<int> IconPos = [];
    public List<int> IconSize = [];
}

namespace Festival.Game.DataTables;

/// <summary>One run of the ladder of gifts. Runs are numbered from 1 without gaps.</summary>
public sealed class LadderGiftRewardData : TableBean
{
    public int GroupId;

    /// <summary>Minutes that it is open, then minutes until the next run.</summary>
    public int LifeTime;
    public int CD;
    public List<LadderGiftIRewardInfo> LadderGiftIRewardInfoList = [];
}

/// <summary>A rung: free, for an advert or for money.</summary>
public sealed class LadderGiftIRewardInfo : TableBean
{
    /// <summary>From 1 upwards, as they are climbed.</summary>
    public int Id;
    public int Points;
    public LadderGiftRewardObtainType ObtainType;
    public IAPId IapId;
    public List<CommonRewardData> Rewards = [];
    public LadderItemType BgType;
}

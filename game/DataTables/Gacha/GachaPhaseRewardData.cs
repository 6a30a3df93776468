namespace Festival.Game.DataTables;

/// <summary>What a pool gives for the points gathered in it.</summary>
public sealed class GachaPhaseRewardData : TableBean
{
    [KeyOf<GachaPoolInfo>] public int GroupId;
    public List<GachaPhaseRewardInfo> GachaPhaseRewardList = [];
}

public sealed class GachaPhaseRewardInfo : TableBean
{
    public int Id;

    /// <summary>Counted from the first draw, not from the phase before.</summary>
    public int Points;
    public CommonRewardType RewardType;
    public int RewardValue;
}

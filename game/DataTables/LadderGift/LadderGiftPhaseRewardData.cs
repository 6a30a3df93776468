namespace Festival.Game.DataTables;

/// <summary>What the points of a run are worth.</summary>
public sealed class LadderGiftPhaseRewardData : TableBean
{
    [KeyOf<LadderGiftRewardData>] public int GroupId;
    public List<LadderGiftPhaseRewardInfo> LadderGiftPhaseRewardList = [];
}

public sealed class LadderGiftPhaseRewardInfo : TableBean
{
    public int Id;

    /// <summary>Counted from the start of the run.</summary>
    public int Points;
    public CommonRewardType RewardType;
    public int RewardValue;
}

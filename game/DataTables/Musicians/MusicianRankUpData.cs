namespace Festival.Game.DataTables;

/// <summary>The ranks of one quality, from rank 0 on.</summary>
public sealed class MusicianRankUpData : TableBean
{
    public MusicianQualityType QualityType;
    public List<MusicianRankInfo> RankInfoList = [];
}

public sealed class MusicianRankInfo : TableBean
{
    public int Rank;
    public int MaxLevelAtThisRank;

    /// <summary>To reach this rank.</summary>
    public List<CostInfo> Costs = [];

    /// <summary>All that the ranks up to this one have added.</summary>
    public List<AttributeIncreaseInfo> AttributeIncrease = [];
    public int FameIncrease;
}

namespace Festival.Game.DataTables;

/// <summary>A musician's level, for every quality. Levels start at 1 and leave no gap.</summary>
public sealed class MusicianPromoteData : TableBean
{
    public int Id;
    public int StarNum;

    /// <summary>Quality B.</summary>
    public MusicianPromoteQualityData QualityData1 = new();

    /// <summary>Quality A.</summary>
    public MusicianPromoteQualityData QualityData2 = new();

    /// <summary>Quality S.</summary>
    public MusicianPromoteQualityData QualityData3 = new();

    /// <summary>Quality C.</summary>
    public MusicianPromoteQualityData QualityData4 = new();
}

public sealed class MusicianPromoteQualityData : TableBean
{
    /// <summary>From this level to the next.</summary>
    public List<CostInfo> UpgredeCosts = [];

    /// <summary>All that the levels up to this one have added to the base values.</summary>
    public List<AttributeIncreaseInfo> AttributeIncrease = [];
    public int FameValue;
}

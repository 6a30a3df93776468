namespace Festival.Game.DataTables;

/// <summary>A level of the touring agency: how it finds concerts, and what it takes to grow.</summary>
public sealed class WorldTourAgencyLevelData : TableBean
{
    public int Id;
    public List<AgencyLevelUpCondition> LeveConditions = [];
    public List<RewardInfo> CompleteRewards = [];
    /// <summary>Minutes between two searches.</summary>
    public int Refresh;
    public int TourNumber;
    /// <summary>The most orange concerts that one search finds.</summary>
    public int QualityNumber;
    /// <summary>Percent of all weights that each orange concert gets on top.</summary>
    public int Weight;
    public int AdRefreshMin;
    public int AdRefreshMax;
    public int AutoRefreshMin;
    public int AutoRefreshMax;
    [Address] public string UIPrefabPath = "";
}

/// <summary>What the agency must have done to grow.</summary>
public abstract class AgencyLevelUpCondition : TableBean;

/// <summary>So many concerts since the last step.</summary>
public sealed class AgencyLevelUpCondition_TourNum : AgencyLevelUpCondition { public int Value; }

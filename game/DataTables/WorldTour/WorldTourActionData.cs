namespace Festival.Game.DataTables;

/// <summary>A concert abroad.</summary>
public abstract class WorldTourActionData : TableBean
{
    public int Id;
    /// <summary>The agency level that offers it.</summary>
    [KeyOf<WorldTourAgencyLevelData>] public int BelongedAreaId;
    [TextId] public string NameIdt = "";
}

/// <summary>An ordinary concert: it takes its time.</summary>
public sealed class WorldTourAction_Show : WorldTourActionData
{
    [TextId] public string DescIdt = "";
    public int Weight;
    public WorldTourActionQualityType Quanlity;
    /// <summary>Of all musicians sent there together.</summary>
    public int FameRequirement;
    public int MaxAssignCount;
    public int DurationSeconds;
    public List<RewardInfo> CompleteRewards = [];
    [Address] public string BuildingImagePath = "";
}

/// <summary>A concert that an advert brings: it is over at once.</summary>
public sealed class WorldTourAction_AdShow : WorldTourActionData
{
    [TextId] public string DescIdt = "";
    public int FameRequirement;
    public int Weight;
    public int MaxAssignCount;
    public List<RewardInfo> CompleteRewards = [];
    [Address] public string BuildingImagePath = "";
}

/// <summary>A scene of the tour's story.</summary>
public sealed class WorldTourAction_Drama : WorldTourActionData
{
    public int UnlockExp;
    /// <summary>Its lines, in speaking order.</summary>
    [KeyOf<WorldTourDramaDialogContent>] public List<int> ContentList = [];
}

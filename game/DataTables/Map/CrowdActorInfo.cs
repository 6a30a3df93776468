namespace Festival.Game.DataTables;

/// <summary>A kind of visitor.</summary>
public sealed class CrowdActorInfo : TableBean
{
    public int Id;
    [TextId] public string NameIdt = "";

    /// <summary>The maps that it comes to.</summary>
    [KeyOf<LevelDataInfo>] public List<int> LevelList = [];
    public float Speed;

    /// <summary>How often it comes, among all visitors of the map that are VIPs as it is, or are not.</summary>
    public float Weight;

    /// <summary>Which variant of each movement it plays.</summary>
    public string AnimTag = "";
    public bool IsVip;
    [Address] public string PrefabPath = "";
}

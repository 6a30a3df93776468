namespace Festival.Game.DataTables;

/// <summary>A country on a map of the tour page.</summary>
public sealed class WorldTourAreaData : TableBean
{
    public int Id;
    [TextId] public string NameIdt = "";
    public int MaxShowActionActiveCount;
    public int GameLevel;
    public int ContionGameLevel;
    public int ShowDesc;
    [KeyOf<WorldTourAreaRewardData>] public List<int> ExpRewardIds = [];
    [Address] public string UIPrefabPath = "";
}

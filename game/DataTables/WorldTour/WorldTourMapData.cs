namespace Festival.Game.DataTables;

/// <summary>A map of the tour page.</summary>
public sealed class WorldTourMapData : TableBean
{
    public int Id;
    public int SortOrder;
    [TextId] public string NameIdt = "";
    [Address] public string UIPrefabPath = "";
    [KeyOf<WorldTourAreaData>] public List<int> AreaList = [];
}

namespace Festival.Game.DataTables;

/// <summary>A map of the tour page.</summary>
public sealed class WorldTourMapData : TableBean
{
    public int Id;
    public int SortOrder;
    public string NameIdt = "";
    public string UIPrefabPath = "";
    public List<int> AreaList = [];
}

namespace Festival.Game.DataTables;

/// <summary>The first orders of a map, before chance decides.</summary>
public sealed class FixedOrderData : TableBean
{
    [KeyOf<LevelDataInfo>] public int LevelId;
    public List<int> FixedOrderIdList = [];
}

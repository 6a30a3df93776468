namespace Festival.Game.DataTables;

/// <summary>The orders that recordings of a map's shows are sold to.</summary>
public sealed class GameLevelReliveOrderData : TableBean
{
    [KeyOf<LevelDataInfo>] public int LevelId;
    public List<ReliveOrderInfo> OrderInfoList = [];
}

namespace Festival.Game.DataTables;

/// <summary>How many stars an area holds at most.</summary>
public sealed class BattlePassStarDevZoneData : TableBean
{
    public int Id;
    public DevZoneInfo? Id_Ref;
    public int MaxStar;
}

namespace Festival.Game.DataTables;

/// <summary>Rivals of a new day's music rank, and where they start.</summary>
public sealed class RankInitInfo : TableBean
{
    public int Id;
    public int RobotNum;
    public int RankRangeMin;
    /// <summary>Not reached itself.</summary>
    public int RankRangeMax;
}

namespace Festival.Game.DataTables;

/// <summary>How fast the rivals move while the player stands between two places.</summary>
public sealed class RankVolatilityInfo : TableBean
{
    public int Id;
    public int RankRangeMin;
    public int RankRangeMax;
    public float Weight;
}

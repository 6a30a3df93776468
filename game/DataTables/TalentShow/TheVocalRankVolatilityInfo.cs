namespace Festival.Game.DataTables;

/// <summary>How the rivals between two places move at each update.</summary>
public sealed class TheVocalRankVolatilityInfo : TableBean
{
    public int Id;
    public int RankRangeMin;
    public int RankRangeMax;
    /// <summary>The share of them that moves.</summary>
    public float Weight;
    /// <summary>Gain = fame of one level of an S musician × this × 60.</summary>
    public int FrameStatic;
    public float FrameDynamic;
}

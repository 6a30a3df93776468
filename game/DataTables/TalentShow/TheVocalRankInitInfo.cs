namespace Festival.Game.DataTables;

/// <summary>Where the player enters the talent-show rank. The first row that his level reaches counts: highest first.</summary>
public sealed class TheVocalRankInitInfo : TableBean
{
    public int Id;
    public int PlayerLevel;
    public int RankRangeMin;
    public int RankRangeMax;
}

namespace Festival.Game.DataTables;

/// <summary>How good a musician is. The best are S, the starters C.</summary>
public enum MusicianQualityType
{
    B,
    A,
    S,
    C = -1,
}

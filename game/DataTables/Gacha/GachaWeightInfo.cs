namespace Festival.Game.DataTables;

/// <summary>How likely a quality is drawn.</summary>
public sealed class GachaWeightInfo : TableBean
{
    public MusicianQualityType MusicianQuality;
    public int Weight;
}

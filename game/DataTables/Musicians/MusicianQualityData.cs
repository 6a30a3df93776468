namespace Festival.Game.DataTables;

public sealed class MusicianQualityData : TableBean
{
    public int Id;
    public MusicianQualityType QualityType;
    [TextId] public string Name = "";
    public int MaxLevel;
}

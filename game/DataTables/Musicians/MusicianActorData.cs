namespace Festival.Game.DataTables;

/// <summary>A figure that stands for a musician.</summary>
public sealed class MusicianActorData : TableBean
{
    public int Id;
    public string Name = "";
    public string SkinName = "";
    [Address] public string PrefabPath = "";
    [Address] public string InfoPageAnimPath = "";

    /// <summary>Empty: the sequence that all musicians of the quality share.</summary>
    [Address] public string TheVocalSequencePath = "";
}

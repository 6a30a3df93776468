namespace Festival.Game.DataTables;

/// <summary>A name for a rival or a listener, in the talent show and in the music rank.</summary>
public sealed class TheVocalRandomNameInfo : TableBean
{
    public int Id;
    [TextId] public string Name = "";
}

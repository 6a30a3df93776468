namespace Festival.Game.DataTables;

/// <summary>Something that a listener of the talent show writes.</summary>
public sealed class TheVocalChatInfo : TableBean
{
    public int Id;
    [TextId] public string Content = "";
}

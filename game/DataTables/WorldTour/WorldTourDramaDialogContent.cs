namespace Festival.Game.DataTables;

/// <summary>A line of the tour's story.</summary>
public sealed class WorldTourDramaDialogContent : TableBean
{
    public int Id;
    /// <summary>The musician who speaks.</summary>
    public int TalkerId;
    public string Content = "";
}

namespace Festival.Game.DataTables;

/// <summary>A line of the tour's story.</summary>
public sealed class WorldTourDramaDialogContent : TableBean
{
    public int Id;
    /// <summary>The musician who speaks.</summary>
    [KeyOf<MusicianInfoData>] public int TalkerId;
    [TextId] public string Content = "";
}

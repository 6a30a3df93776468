namespace Festival.Game.DataTables;

/// <summary>What a musician tells, piece by piece.</summary>
public sealed class MusicianBackStoryData : TableBean
{
    public int Id;
    public List<MusicianBackStorySection> BackStorySectionList = [];
}

public sealed class MusicianBackStorySection : TableBean
{
    public int UnlockLevel;
    [TextId] public string SectionText = "";
}

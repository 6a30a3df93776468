namespace Festival.Game.Shows;

/// <summary>What is saved of a show, so that it goes on where the player left it.</summary>
public sealed class ShowActionArchive
{
    /// <summary>Of the same hour there is one show each day, counted from 1; 0: an older save does not say which.</summary>
    public int Day;
    public List<int> MusicianIdList = [];
    public bool IsShowSkip;
    public ShowPhase CurrentPhase;
    public int JoinedAudienceNumber;

    public static ShowActionArchive From(ShowActionRecord record) => new()
    {
        Day = record.day,
        MusicianIdList = [.. record.musicianIdList],
        IsShowSkip = record.isShowSkip,
        CurrentPhase = record.currentPhase,
        JoinedAudienceNumber = record.joinedAudienceNumber,
    };

    public ShowActionRecord ToRecord(int actionIndex) => new()
    {
        actionIndex = actionIndex,
        day = Day,
        isShowSkip = IsShowSkip,
        musicianIdList = [.. MusicianIdList],
        currentPhase = CurrentPhase,
        joinedAudienceNumber = JoinedAudienceNumber,
    };
}

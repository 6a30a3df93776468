namespace Festival.Game.Shows;

/// <summary>What is saved of a show, so that it goes on where the player left it.</summary>
public sealed class ShowActionArchive
{
    public List<int> MusicianIdList = [];
    public bool IsShowSkip;
    public ShowPhase CurrentPhase;
    public int JoinedAudienceNumber;

    public static ShowActionArchive From(ShowActionRecord record) => new()
    {
        MusicianIdList = [.. record.musicianIdList],
        IsShowSkip = record.isShowSkip,
        CurrentPhase = record.currentPhase,
        JoinedAudienceNumber = record.joinedAudienceNumber,
    };

    public ShowActionRecord ToRecord(int actionIndex) => new()
    {
        actionIndex = actionIndex,
        isShowSkip = IsShowSkip,
        musicianIdList = [.. MusicianIdList],
        currentPhase = CurrentPhase,
        joinedAudienceNumber = JoinedAudienceNumber,
    };
}

namespace Festival.Game.DataTables;

/// <summary>The chapter quests of a map that are done by watching adverts.</summary>
public sealed class ChapterAdsTaskInfo : TableBean
{
    [KeyOf<LevelDataInfo>] public int LevelId;

    /// <summary>Seconds from one to the next.</summary>
    public int AdsQuestCD;
    public List<ChapterTaskAdsInfoList> AdsQuestInfoList = [];
}

public sealed class ChapterTaskAdsInfoList : AdsQuestInfo;

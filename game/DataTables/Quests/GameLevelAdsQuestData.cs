namespace Festival.Game.DataTables;

/// <summary>The quests of a map that are done by watching adverts.</summary>
public sealed class GameLevelAdsQuestData : TableBean
{
    [KeyOf<LevelDataInfo>] public int LevelId;

    /// <summary>Seconds from one to the next.</summary>
    public int AdsQuestCD;
    public List<AdsQuestInfo> AdsQuestInfoList = [];
}

/// <summary>A quest of adverts.</summary>
public class AdsQuestInfo : TableBean
{
    public int QuestId;
    public int WatchAdsTimesNeed;

    /// <summary>Offered after so many of them. One number: from there on. Two: from the first to the second. None: only the first time.</summary>
    public List<int> AdsQuestCompleteTimesRange = [];
    public RewardInfo Reward = null!;
    [TextId] public string BriefDescIDT = "";
    [TextId] public string DescIDT = "";
    [KeyOf<GuideData>] public int? TriggeredGuideId;
}

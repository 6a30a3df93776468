namespace Festival.Game.DataTables;

/// <summary>The quests of a map that are done by watching adverts.</summary>
public sealed class GameLevelAdsQuestData : TableBean
{
    [KeyOf<LevelDataInfo>] public int LevelId;

    /// <summary>Seconds from one to the next.</summary>
    public int AdsQuestCD;
    public List<AdsQuestInfo> AdsQuestInfoList = [];
}

public sealed class AdsQuestInfo : TableBean
{
    public int QuestId;
    public int WatchAdsTimesNeed;
    public List<int> AdsQuestCompleteTimesRange = [];
    public RewardInfo Reward = null!;
    [TextId] public string BriefDescIDT = "";
    [TextId] public string DescIDT = "";
    [KeyOf<GuideData>] public int? TriggeredGuideId;
}

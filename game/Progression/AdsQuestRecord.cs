namespace Festival.Game.Progression;

/// <summary>What a save knows of a map's quests of adverts.</summary>
public abstract class AdsQuestRecord
{
    [RowKey, KeyOf<LevelDataInfo>] public int GameLevelId;
    [MovesOn] public bool HasAdsQuestAvailable;
    public int AdsQuestSucceedCount;
    public double LastAdsQuestCompleteTimeStamp;

    /// <summary>The one under way.</summary>
    internal abstract QuestRecord AdsQuest { get; }
}

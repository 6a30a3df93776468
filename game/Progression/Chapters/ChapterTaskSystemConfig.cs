namespace Festival.Game.Progression;

public sealed class ChapterTaskSystemConfig : GameConfig<ChapterTaskSystemConfig>
{
    /// <summary>Daily tasks to claim before the bonus of the day.</summary>
    public int finishDailyCount = 6;

    /// <summary>Minutes of income that each of them adds to the bonus, and how often an advert brings it.</summary>
    public int cashNum = 1;
    public int adsMuti = 3;

    /// <summary>The player's level that opens the daily tasks.</summary>
    public int UnlockPlayerLevel = 50;

    public int ExtraRewardEnableQuestNeed = 5;
    public int ExtraRewardTriggerCountBase = 2;
    public Vector2 ExtraRewardTriggerCountRange = new(0, 3);
    public int ExtraRewardTriggerCountBase_NoAds = 2;
    public Vector2 ExtraRewardTriggerCountRange_NoAds = new(0, 3);
    public int ExtraRewardRefuseThreshold = 3;

    public Dictionary<int, int> MapChapterStartId = [];
}

namespace Festival.Game.DataTables;

/// <summary>A small task for every day.</summary>
public sealed class ChapterDailyTaskData : TableBean
{
    public int Id;
    public ChapterDailyTaskPurpose TaskPurpose;
    public List<int> IntParameterList = [];
    public CommonRewardType RewardType;
    public int RewardValue;

    /// <summary>Open from this score of this map on.</summary>
    [KeyOf<LevelDataInfo>] public int MapId;
    public int MapLevel;
    [TextId] public string DescIdt = "";
    public ChapterTaskQuestExtraRewardType AdRewardType;
    public float AdCashModifier;
    public int AdRewardNumber;
    public bool? IfTriggerWeakGuide;
}

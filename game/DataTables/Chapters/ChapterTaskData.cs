namespace Festival.Game.DataTables;

/// <summary>A quest of a chapter.</summary>
public sealed class ChapterTaskData : TableBean
{
    public int QuestId;
    public ChapterTaskPurpose Purpose;
    public int? DevZoneId;
    public DevZoneInfo? DevZoneId_Ref;
    public FacilityType FacilityType;
    public int? FacilityId;
    public FacilityInfo? FacilityId_Ref;

    /// <summary>What has to be reached; the purpose says how many numbers there are.</summary>
    public List<int> IntParameterList = [];
    public RewardInfo Reward = null!;
    [TextId] public string BriefDescIDT = "";
    [TextId] public string DescIDT = "";
    [KeyOf<GuideData>] public int? TriggeredGuideId;

    /// <summary>What an advert adds to the reward: a share of the extra cash, or a number of something else.</summary>
    public ChapterTaskQuestExtraRewardType AdRewardType;
    public float AdCashModifier;
    public int AdRewardNumber;

    /// <summary>The game may point to it when the player seems to be stuck.</summary>
    public bool? IfTriggerWeakGuide;
}

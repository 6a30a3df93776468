namespace Festival.Game.DataTables;

/// <summary>One quest of one map.</summary>
public sealed class QuestInfo : TableBean
{
    public int QuestId;
    public QuestPurpose Purpose;
    public List<int> PreQuestIdList = [];
    public int? DevZoneId;
    public DevZoneInfo? DevZoneId_Ref;
    public FacilityType FacilityType;
    public int? FacilityId;
    public FacilityInfo? FacilityId_Ref;
    public List<int> IntParameterList = [];
    public RewardInfo Reward = null!;
    [TextId] public string BriefDescIDT = "";
    [TextId] public string DescIDT = "";
    [KeyOf<GuideData>] public int? TriggeredGuideId;
    public QuestExtraRewardType AdRewardType;
    /// <summary>For an extra reward in cash: the share of the map's extra-cash profit.</summary>
    public float AdCashModifier;
    /// <summary>For an extra reward of any other kind.</summary>
    public int AdRewardNumber;
    public bool? IfTriggerWeakGuide;
}

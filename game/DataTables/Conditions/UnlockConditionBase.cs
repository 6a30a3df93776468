namespace Festival.Game.DataTables;

/// <summary>Something that must hold before an area, a guide, a pop-up or a pack becomes available.</summary>
public abstract class UnlockConditionBase : TableBean;

public sealed class UnlockCondition_DevZoneLevel : UnlockConditionBase
{
    public int Id;
    public DevZoneInfo? Id_Ref;
    public int Level;
}

/// <summary>The area in question, or the one that the facility in question stands in.</summary>
public sealed class UnlockCondition_SelfDevZoneLevel : UnlockConditionBase { public int Level; }

public sealed class UnlockCondition_PlayerLevel : UnlockConditionBase { public int Level; }

public sealed class UnlockCondition_SimLevelScore : UnlockConditionBase
{
    [KeyOf<LevelDataInfo>] public int SimLevelId;
    public int TargetScore;
}

public sealed class UnlockCondition_Tutorial : UnlockConditionBase { [KeyOf<GuideData>] public int TutorialId; }

public sealed class UnlockCondition_TutorialNotFinish : UnlockConditionBase { [KeyOf<GuideData>] public int TutorialId; }

/// <summary>The player was away for at least so many minutes.</summary>
public sealed class UnlockCondition_OfflineMinute : UnlockConditionBase { public float Value; }

public sealed class UnlockCondition_DevZoneCanBuild : UnlockConditionBase
{
    public int Id;
    public DevZoneInfo? Id_Ref;
}

public sealed class UnlockCondition_IAPPurchaseReach : UnlockConditionBase { public float Dollars; }

public sealed class UnlockCondition_ShopPackExpiredAndUnpurchased : UnlockConditionBase { [KeyOf<GiftPackData>] public List<int> TargetPackIds = []; }

public sealed class UnlockCondition_QuestComplete : UnlockConditionBase { public List<int> TargetQuestIds = []; }

public sealed class UnlockCondition_TutorialComplete : UnlockConditionBase { [KeyOf<GuideData>] public List<int> TargetTutorialIds = []; }

/// <summary>Always holds: the areas it names belong to the older tour map.</summary>
public sealed class UnlockCondition_WorldTourAreaComplete : UnlockConditionBase { [KeyOf<WorldTourAreaData>] public List<int> TargetAreaIds = []; }

public sealed class UnlockCondition_MusicianUnlockNumReach : UnlockConditionBase { public int MusicianUnlockNum; }

public sealed class UnlockCondition_LadderGiftFunctionOpen : UnlockConditionBase;

/// <summary>Yesterday's place in the music rank has a reward that still waits.</summary>
public sealed class UnlockCondition_RankRewardReach : UnlockConditionBase;

public sealed class UnlockCondition_ChapterTaskComplete : UnlockConditionBase
{
    [KeyOf<LevelDataInfo>] public int SimLevelId;
    [KeyOf<ChapterData>] public int TaskChapterId;
}

namespace Festival.Game.DataTables;

/// <summary>An event that puts a guide into the queue.</summary>
public abstract class GuideTrigger : TableBean;

public sealed class GuideTrigger_Login : GuideTrigger;
public sealed class GuideTriggerr_OpenPage : GuideTrigger { public UIPageId TargetPage; }
public sealed class GuideTriggerr_CashNotEnough : GuideTrigger { public int Cash; }
public sealed class GuideTriggerr_ReliveOrderSystemUnlock : GuideTrigger;

public sealed class GuideTriggerr_DevZoneUpgradeComplete : GuideTrigger
{
    public int Id;
    public DevZoneInfo? Id_Ref;
}

public sealed class GuideTriggerr_PlayerLevel : GuideTrigger { public int PlayerLevel; }

public sealed class GuideTrigger_SimLevelScore : GuideTrigger
{
    [KeyOf<LevelDataInfo>] public int SimLevelId;
    public int SimLevelScore;
}

public sealed class GuideTrigger_SingerNum : GuideTrigger { public int SingerNum; }

/// <summary>Any chapter of another map starts it too.</summary>
public sealed class GuideTrigger_ChapterTaskComplete : GuideTrigger
{
    [KeyOf<LevelDataInfo>] public int SimLevelId;
    public int TaskChapterId;
}

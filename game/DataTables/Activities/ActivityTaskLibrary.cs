namespace Festival.Game.DataTables;

/// <summary>The tasks of an activity.</summary>
public sealed class ActivityTaskLibrary : TableBean
{
    public int ActivityId;
    public ActivityInfo? ActivityId_Ref;
    public List<ActivityTaskInfo> TaskList = [];
}

public sealed class ActivityTaskInfo : TableBean
{
    public int Id;
    public ActivityTaskType TaskType;
    public ActivityTaskPurpose TaskPurpose;
    public List<int> IntParameterList = [];

    /// <summary>Listed once this one is claimed.</summary>
    public int? PreTaskId;
    public int RewardDailyCurrency;
    public int RewardChallengeCurrency;
    [TextId] public string DescIdt = "";
}

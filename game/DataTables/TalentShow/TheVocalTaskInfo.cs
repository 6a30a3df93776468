namespace Festival.Game.DataTables;

/// <summary>A task of the talent show.</summary>
public sealed class TheVocalTaskInfo : TableBean
{
    public int Id;
    public TheVocalTaskType TaskType;
    public TheVocalTaskPurpose TaskPurpose;
    /// <summary>The target; for <see cref="TheVocalTaskPurpose.GainMusician"/> the quality (1 B, 2 A, 3 S), then the target.</summary>
    public List<int> IntParameterList = [];
    [KeyOf<TheVocalTaskInfo>] public int? PreTaskId;
    public RewardInfo Rewards = null!;
    [TextId] public string DescIdt = "";
}

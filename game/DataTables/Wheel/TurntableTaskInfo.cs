namespace Festival.Game.DataTables;

/// <summary>A task that pays tickets for the lucky wheel.</summary>
public sealed class TurntableTaskInfo : TableBean
{
    public int Id;
    public TurntableTaskType TaskType;
    public TurntableTaskPurpose TaskPurpose;
    /// <summary>The target (of online time: in seconds); for <see cref="TurntableTaskPurpose.GainMusician"/> the quality (1 B, 2 A, 3 S), then the target.</summary>
    public List<int> IntParameterList = [];
    [KeyOf<TurntableTaskInfo>] public int? PreTaskId;
    public int Rewards;
    /// <summary>An advert pays the reward so many times more; 0 for no such offer.</summary>
    public int AdsRewards;
    [TextId] public string DescIdt = "";
}

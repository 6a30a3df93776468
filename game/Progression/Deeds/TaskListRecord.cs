namespace Festival.Game.Progression;

/// <summary>A list of tasks, as it is saved: some begin anew with every day, others count as long as the list runs.</summary>
public abstract class TaskListRecord<TDaily, TCounters>
    where TDaily : DailyTaskRecord, new()
    where TCounters : ChallengeCounterRecord, new()
{
    public List<TDaily> DailyTaskRecords = [];
    public List<int> FinishedChallengeTaskIds = [];
    public TCounters ChallengeCounterRecord = new();

    internal TDaily Today(int taskId)
    {
        if (DailyTaskRecords.Find(task => task.TaskId == taskId) is not { } today)
            DailyTaskRecords.Add(today = new() { TaskId = taskId });
        return today;
    }

    protected object CopyAll()
    {
        var copy = (TaskListRecord<TDaily, TCounters>)MemberwiseClone();
        copy.DailyTaskRecords = DailyTaskRecords.ConvertAll(static task => (TDaily)task.Copy());
        copy.FinishedChallengeTaskIds = [.. FinishedChallengeTaskIds];
        copy.ChallengeCounterRecord = (TCounters)ChallengeCounterRecord.Copy();
        return copy;
    }
}

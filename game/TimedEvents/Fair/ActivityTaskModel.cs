namespace Festival.Game.TimedEvents;

/// <summary>A task on the fair's board.</summary>
public sealed class ActivityTaskModel : DeedTask
{
    private ActivityTaskModel(ActivityTaskInfo row, ActivityRecord record, ActivityDailyTaskRecord? today)
        : base(new(row.Id, Deeds.Of(row.TaskPurpose), row.IntParameterList, row.PreTaskId, row.DescIdt), today, record.ChallengeCounterRecord, record.FinishedChallengeTaskIds)
    {
        Info = row;
        if (today != null)
            today.Purpose = row.TaskPurpose;
    }

    public ActivityTaskInfo Info { get; }

    public string NameIdt => IsDaily ? "Activity_DailyTask" : "Activity_ChallengeTask";

    internal static ActivityTaskModel Make(ActivityTaskInfo row, ActivityRecord record) =>
        new(row, record, row.TaskType == ActivityTaskType.Daily ? record.Today(row.Id) : null);
}

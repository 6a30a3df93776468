namespace Festival.Game.TalentShow;

/// <summary>A task of the talent show: of the day, or for good.</summary>
public sealed class TheVocalTaskModel : DeedTask
{
    private TheVocalTaskModel(TheVocalTaskInfo row, TheVocalTaskRecord record, TheVocalDailyTaskRecord? today)
        : base(new(row.Id, Deeds.Of(row.TaskPurpose), row.IntParameterList, row.PreTaskId, row.DescIdt), today, record.ChallengeCounterRecord, record.FinishedChallengeTaskIds)
    {
        Info = row;
        if (today != null)
            today.Purpose = row.TaskPurpose;
    }

    public TheVocalTaskInfo Info { get; }

    internal static TheVocalTaskModel Make(TheVocalTaskInfo row, TheVocalTaskRecord record) =>
        new(row, record, row.TaskType == TheVocalTaskType.Daily ? record.Today(row.Id) : null);
}

namespace Festival.Game.TimedEvents;

/// <summary>A task that earns tickets for the wheel. Those of the day bring some more for an advert.</summary>
public sealed class TurntableTaskModel : DeedTask
{
    private readonly TurntableDailyTaskRecord? _today;

    private TurntableTaskModel(TurntableTaskInfo row, TurntableTaskRecord record, TurntableDailyTaskRecord? today)
        : base(new(row.Id, Deeds.Of(row.TaskPurpose), row.IntParameterList, row.PreTaskId, row.DescIdt), today, record.ChallengeCounterRecord, record.FinishedChallengeTaskIds)
    {
        (Info, _today) = (row, today);
        if (today != null)
            today.Purpose = row.TaskPurpose;
    }

    public TurntableTaskInfo Info { get; }

    public string NameIdt => IsDaily ? "Wheel_DailyTask_Name" : "Wheel_ChallengeTask_Name";

    protected override bool IsWaitingForAdvert => _today is { HasAdsRewardApply: false } && Info.AdsRewards > 0;

    internal static TurntableTaskModel Make(TurntableTaskInfo row, TurntableTaskRecord record) =>
        new(row, record, row.TaskType == TurntableTaskType.Daily ? record.Today(row.Id) : null);

    internal void ClaimAdvert()
    {
        _today!.HasAdsRewardApply = true;
        UpdateProgress();
    }
}

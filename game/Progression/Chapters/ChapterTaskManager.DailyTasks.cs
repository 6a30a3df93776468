namespace Festival.Game.Progression;

// What a good day looks like. The tasks begin anew with every day, and who does enough of them gets a bonus.
public sealed partial class ChapterTaskManager
{
    /// <summary>Something can be claimed now, or no longer.</summary>
    public readonly record struct DailyTaskRedPointData;
    public readonly record struct DailyQuestProgressUpdateEvent;
    public readonly record struct ChapterTaskDailySystemUnlockEventData;
    public readonly record struct ChapterDialyTaskComplete(int TaskId);
    public readonly record struct ChapterDialyTaskReset;

    /// <summary>The bonus of the day has been taken.</summary>
    public readonly record struct DailyTaskAdsQuestionFinished;

    private readonly Dictionary<int, ChapterDialyTaskRecord> _dailyRecords = [];
    private readonly List<ChapterDialyTaskModel> _dailyTasks = [];
    private bool _isDailyTaskTakeReward;

    /// <summary>Tasks of a day that ended before its bonus was taken: an advert for it may still be running.</summary>
    private int _yesterdayFinishNum;

    /// <summary>The daily tasks are open.</summary>
    public bool IsBaseFunctionValid { get; private set; }

    public bool HasDailyTaskHaveRedPoint => _dailyTasks.Exists(static task => task.CurrPhase == ChapterDialyPhase.WaitingComplete);

    public int CountDailyTaskFinshNum() => _dailyTasks.Count(static task => task.CurrPhase == ChapterDialyPhase.Complete);

    /// <summary>What can be claimed comes first, what is claimed last.</summary>
    public List<ChapterDialyTaskModel> GetUIDisplayDailyTaskModels() =>
        [.. _dailyTasks.Where(static task => task.CurrPhase != ChapterDialyPhase.NotOpen).OrderBy(static task => task.CurrPhase switch
        {
            ChapterDialyPhase.WaitingComplete => 0,
            ChapterDialyPhase.InProgress => 1,
            _ => 2,
        })];

    /// <summary>How far the player is with the bonus of the day.</summary>
    public ChapterDialyPhase CheckAdsTaskState() => _isDailyTaskTakeReward ? ChapterDialyPhase.Complete
        : CountDailyTaskFinshNum() < Config.finishDailyCount ? ChapterDialyPhase.InProgress : ChapterDialyPhase.WaitingComplete;

    /// <returns>False when there is nothing to claim.</returns>
    public bool CompleteTask(ChapterDialyTaskModel task, SceneObject? flyStartTransform = null)
    {
        if (task.CurrPhase != ChapterDialyPhase.WaitingComplete)
            return false;
        using (new RecordTransaction(ETransactionName.TurntableTaskComplete))
        {
            task.Claim();
            _currentQuestFinishCount++;
            RewardManager.Pay(ETransactionName.TurntableTaskComplete, task.Info.RewardType, task.Info.RewardValue, flyStartTransform);
            MessageSystem.Send(new ChapterDialyTaskComplete(task.Id));
            AnalyticsManager.OnChapterDailyTask(task.Id, "rewarded");
        }
        OfferExtraReward(task.Info.AdRewardType, task.Info.AdCashModifier, task.Info.AdRewardNumber, Config.ExtraRewardEnableQuestNeed);
        return true;
    }

    /// <summary>The player has paid for the bonus of the day. One that was earned yesterday leaves today's to be earned.</summary>
    public void AcquireDailyTaskAdsReward(SceneObject? startPos = null)
    {
        bool isToday = CheckAdsTaskState() == ChapterDialyPhase.WaitingComplete;
        int finished = isToday ? CountDailyTaskFinshNum() : _yesterdayFinishNum;
        if (finished == 0)
            return;
        using (new RecordTransaction(ETransactionName.ChapterDailyTaskAdsReward))
        {
            if (isToday)
                _isDailyTaskTakeReward = true;
            else
                _yesterdayFinishNum = 0;
            RewardManager.Pay(ETransactionName.ChapterDailyTaskAdsReward, CommonRewardType.Cash, finished * Config.adsMuti * Config.cashNum, startPos);
        }
        MessageSystem.Send(new DailyTaskAdsQuestionFinished());
    }

    private void OpenDailyTasks()
    {
        if (IsBaseFunctionValid || App.Instance.AccountManager.GlobalPlayerLevel < Config.UnlockPlayerLevel)
            return;
        IsBaseFunctionValid = true;
        foreach (var row in Tables.TbChapterDailyTask.DataList)
        {
            if (!_dailyRecords.TryGetValue(row.Id, out var record))
                _dailyRecords[row.Id] = record = new() { TaskId = row.Id, Purpose = row.TaskPurpose };
            _dailyTasks.Add(new(row, record));
        }
        UpdateAllAvailableDailyQuest();
    }

    private void OnPlayerLevelChange(GlobalPlayerLevelChangeEvent e)
    {
        if (IsBaseFunctionValid)
            return;
        OpenDailyTasks();
        if (IsBaseFunctionValid)
            MessageSystem.Send(new ChapterTaskDailySystemUnlockEventData());
    }

    private void OnMapScoreChange(SimLevelScoreChangeEvent e) => UpdateAllAvailableDailyQuest();

    private void UpdateAllAvailableDailyQuest()
    {
        foreach (var task in _dailyTasks)
            task.UpdateProgress();
    }

    private void BeginDay()
    {
        using (new RecordTransaction(ETransactionName.TurntableDailyTaskReset))
        {
            _yesterdayFinishNum = CheckAdsTaskState() == ChapterDialyPhase.WaitingComplete ? CountDailyTaskFinshNum() : 0;
            _isDailyTaskTakeReward = false;
            foreach (var task in _dailyTasks)
                task.BeginDay();
        }
        MessageSystem.Send(new ChapterDialyTaskReset());
    }
}

namespace Festival.Game.TimedEvents;

/// <summary>A note on the fair's board.</summary>
public sealed class ActivityTaskGridCell : DeedTaskItem<ActivityTaskModel>
{
    public Image ImgRewardIcon = null!;

    private static ActivityManager Fair => App.Instance.ActivityManager;

    internal ActivityPage Page { private get; set; } = null!;

    public override void SetData(ActivityTaskModel task)
    {
        base.SetData(task);
        TextTaskName.Value = UiUtility.GetText(task.NameIdt);
        ImgRewardIcon.Source = task.IsDaily ? Fair.CurrentActivityInfo.DailyCurrencyIconPath : Fair.CurrentActivityInfo.ChallengeCurrencyIconPath;
        TextRewardValue.Value = $"x{FormatUtility.FormatMoney(task.IsDaily ? task.Info.RewardDailyCurrency : task.Info.RewardChallengeCurrency)}";
    }

    protected override void Claim()
    {
        var task = Task;
        if (Fair.CompleteTask(task))
            Page.FlyCurrency(task, ImgRewardIcon.Object);
    }
}

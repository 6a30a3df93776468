namespace Festival.Game.TalentShow;

/// <summary>A task of the talent show.</summary>
public sealed class TheVocalTaskGridCell : TaskItem
{
    public SceneObject ImgBgDailyTask = null!;
    public SceneObject ImgBgChallengeTask = null!;
    public TutorialUiRef TutorialRefBtnComplete = null!;

    private TheVocalTaskModel _task = null!;

    private static TheVocalManager Talent => App.Instance.TheVocalManager;

    public void SetData(TheVocalTaskModel task)
    {
        _task = task;
        ImgBgDailyTask.SetActive(task.IsDaily);
        ImgBgChallengeTask.SetActive(!task.IsDaily);
        Show(task.Info.Rewards.ToCommon(), task.GetLocalizedDesc(), task.FinalProgress, task.GetProcessDesc());
        ShowState(
            canClaim: task.CurrPhase == DeedTaskPhase.WaitingComplete,
            canGo: task.CanGo,
            isDone: task.CurrPhase == DeedTaskPhase.Complete);
    }

    protected override void Claim() => Talent.CompleteTask(_task, BtnComplete.Object);

    /// <summary>Whoever is asked to play is here already: the curtain is one step further.</summary>
    protected override void GoThere()
    {
        if (_task.Info.TaskPurpose is TheVocalTaskPurpose.JoinTheVocalAction or TheVocalTaskPurpose.Applaud)
            Talent.EnterMiniGameFunction();
        else
            _task.Go();
    }
}

namespace Festival.Game.Progression;

/// <summary>A task of the day on Juniper's list.</summary>
public sealed class ChapterDialyTaskItem : TaskItem
{
    private ChapterDialyTaskModel _model = null!;

    public void SetData(ChapterDialyTaskModel model)
    {
        _model = model;
        var reward = new CommonRewardData { RewardType = model.Info.RewardType, Value = model.Info.RewardValue };
        Show(reward, model.GetLocalizedDesc(), model.FinalProgress, model.GetProcessDesc());
        ShowState(
            canClaim: model.CurrPhase == ChapterDialyPhase.WaitingComplete,
            canGo: model.CurrPhase == ChapterDialyPhase.InProgress && ChapterTaskManager.IsTaskCanRedirect(model),
            isDone: model.CurrPhase == ChapterDialyPhase.Complete);
    }

    protected override void Claim() => Chapters.CompleteTask(_model, BtnComplete.Object);
    protected override void GoThere() => Chapters.RedirectUIByTask(_model);
}

namespace Festival.Game.Progression;

/// <summary>A quest on Juniper's list.</summary>
public sealed class ChapterTaskItem : TaskItem
{
    public TutorialUiRef TutorialRefBtnArea = null!;
    public TutorialUiRef TutorialRefFullArea = null!;

    public ChapterQuestModel? Model { get; private set; }

    public void SetData(ChapterQuestModel model)
    {
        Model = model;
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (Model is not { } model)
            return;
        bool isDone = model.CurrPhase == ChapterQuestPhase.Complete;
        Show(model.Reward, model.GetQuestDescStr(), isDone ? 1 : model.FinalProgress, isDone ? model.GetProcessDescComplete() : model.GetProcessDesc());
        ShowState(model.CurrPhase == ChapterQuestPhase.WaitingComplete, model.CurrPhase == ChapterQuestPhase.InProgress, isDone);
    }

    protected override void Claim() => Chapters.CompleteQuest(Model!.QuestId, BtnComplete.Object);

    protected override void GoThere()
    {
        // The list is laid out anew when the page closes.
        int questId = Model!.QuestId;
        if (Chapters.RedirectUIByQuest(questId))
            App.Instance.WeakGuideManager.CheckAndStartWeakGuide(questId);
    }
}

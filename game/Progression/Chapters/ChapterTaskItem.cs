namespace Festival.Game.Progression;

/// <summary>A quest on Juniper's list.</summary>
public sealed class ChapterTaskItem : Component
{
    public Text TextTaskDesc = null!;
    public ProgressBar ImgProgressFill = null!;
    public Text TextTaskProgress = null!;
    public Image ImgTaskDone = null!;
    public QuestReward Reward = null!;
    public Button BtnComplete = null!;
    public Button BtnRedirect = null!;
    public TutorialUiRef TutorialRefBtnArea = null!;
    public TutorialUiRef TutorialRefFullArea = null!;

    public ChapterQuestModel? Model { get; private set; }

    private static ChapterTaskManager Chapters => App.Instance.ChapterTaskManager;

    public void SetData(ChapterQuestModel model)
    {
        Model = model;
        Reward.Show(model.Reward);
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (Model is not { } model)
            return;
        bool isComplete = model.CurrPhase == ChapterQuestPhase.Complete;
        TextTaskDesc.Value = model.GetQuestDescStr();
        ImgProgressFill.Value = isComplete ? 1 : model.FinalProgress;
        TextTaskProgress.Value = isComplete ? model.GetProcessDescComplete() : model.GetProcessDesc();
        BtnComplete.SetActive(model.CurrPhase == ChapterQuestPhase.WaitingComplete);
        BtnRedirect.SetActive(model.CurrPhase == ChapterQuestPhase.InProgress);
        ImgTaskDone.SetActive(isComplete);
    }

    protected override void Awake()
    {
        BtnComplete.Clicked += OnCompleteClick;
        BtnRedirect.Clicked += OnRedirectClick;
    }

    private void OnCompleteClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Chapters.CompleteQuest(Model!.QuestId, BtnComplete.Object);
    }

    private void OnRedirectClick()
    {
        int questId = Model!.QuestId;
        Chapters.RedirectUIByQuest(questId);
        App.Instance.WeakGuideManager.CheckAndStartWeakGuide(questId);
    }
}

namespace Festival.Game.Progression;

/// <summary>A task of the day on Juniper's list.</summary>
public sealed class ChapterDialyTaskItem : Component
{
    public Text TextTaskDesc = null!;
    public ProgressBar ImgProgressFill = null!;
    public Text TextTaskProgress = null!;
    public Image ImgTaskDone = null!;
    public QuestReward Reward = null!;
    public Button BtnComplete = null!;
    public Button BtnRedirect = null!;

    private ChapterDialyTaskModel _model = null!;

    private static ChapterTaskManager Chapters => App.Instance.ChapterTaskManager;

    public void SetData(ChapterDialyTaskModel model)
    {
        _model = model;
        Reward.Show(new() { RewardType = model.Info.RewardType, Value = model.Info.RewardValue });
        TextTaskDesc.Value = model.GetLocalizedDesc();
        ImgProgressFill.Value = model.FinalProgress;
        TextTaskProgress.Value = model.GetProcessDesc();
        BtnComplete.SetActive(model.CurrPhase == ChapterDialyPhase.WaitingComplete);
        BtnRedirect.SetActive(model.CurrPhase == ChapterDialyPhase.InProgress && ChapterTaskManager.IsTaskCanRedirect(model));
        ImgTaskDone.SetActive(model.CurrPhase == ChapterDialyPhase.Complete);
    }

    protected override void Awake()
    {
        BtnComplete.Clicked += OnCompleteClick;
        BtnRedirect.Clicked += OnRedirectClick;
    }

    private void OnCompleteClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Chapters.CompleteTask(_model, BtnComplete.Object);
    }

    private void OnRedirectClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Chapters.RedirectUIByTask(_model);
    }
}

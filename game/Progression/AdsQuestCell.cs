namespace Festival.Game.Progression;

/// <summary>The radio that asks for company, or rests.</summary>
public sealed class AdsQuestCell : Component
{
    public Panel ImgBg = null!;
    public SceneObject RectAvailableUnit = null!;
    public Text TextTaskDesc = null!;
    public ProgressBar ImgProgressFill = null!;
    public Text TextTaskProgress = null!;
    public QuestReward RectRewardUnit = null!;
    public Button BtnComplete = null!;
    public SceneObject RectNoQuestUnit = null!;
    public Text TextTimeLeft = null!;

    private AdsQuests? _quests;

    public void Show(AdsQuests quests)
    {
        _quests = quests;
        var quest = quests.Current;
        RectAvailableUnit.SetActive(quest != null);
        RectNoQuestUnit.SetActive(quest == null);
        ImgBg.Grey = quest == null ? 1 : 0;
        if (quest == null)
        {
            TextTimeLeft.Value = FormatUtility.FormatTime(quests.RefreshTimeLeft);
            return;
        }
        TextTaskDesc.Value = quest.GetQuestDescStr();
        ImgProgressFill.Value = quest.FinalProgress;
        TextTaskProgress.Value = quest.GetProcessDesc();
        RectRewardUnit.Show(quest.Reward);
        BtnComplete.SetActive(quest.IsComplete);
    }

    protected override void Awake() => BtnComplete.OnTap(OnCompleteClick);

    private void OnCompleteClick() => _quests?.Complete(BtnComplete.Object);
}

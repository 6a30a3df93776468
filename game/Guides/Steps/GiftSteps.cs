namespace Festival.Game.Guides;

/// <summary>Puts good mood into a stage's jars, so that there is something to collect.</summary>
public sealed class GS_AddDVToStage : InstantGuideStep
{
    public int StageId;
    public DvType DvType;
    public int AddAmount;

    protected override void Do(TutorialManager guides) =>
        App.Instance.StageManager.AddDVToStageStorage(StageId, DvType == DvType.NormalDv ? new(AddAmount, 0) : new(0, AddAmount));
}

/// <summary>Lets the offer of extra cash come in.</summary>
public sealed class GS_ShowExCash : InstantGuideStep
{
    protected override void Do(TutorialManager guides) => (App.Instance.UIManager.GetPage(UIPageId.MainPage) as MainPage)?.ShowExCash();
}

/// <summary>Gives fragments of musicians.</summary>
public sealed class GS_AddMusicianToAccount : InstantGuideStep
{
    public MusicianQualityType QualityType;
    public int Amount = 1;

    protected override void Do(TutorialManager guides) => App.Instance.MusicianManager.AddMusicianFragment(QualityType, Amount);
}

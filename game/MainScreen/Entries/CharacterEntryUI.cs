namespace Festival.Game.MainScreen;

/// <summary>To the musicians.</summary>
public sealed class CharacterEntryUI : MajorFunctionEntryUI
{
    private const int MusiciansGuide = 4, LevelUpGuide = 5;

    /// <summary>Between two guides: the next one begins in there.</summary>
    public SceneObject BtnSingerTutorialEffect = null!;

    protected override IFeature Feature => App.Instance.MusicianManager;
    protected override bool IsShownWhenLocked => MusicianSystemConfig.Instance.ShowUIEntryWhenLocked;

    public override void Refresh()
    {
        base.Refresh();
        BtnSingerTutorialEffect.SetActive(!TutorialManager.IsGuideRunning && TutorialManager.IsGuideCompleted(MusiciansGuide) && !TutorialManager.IsGuideCompleted(LevelUpGuide));
    }
}

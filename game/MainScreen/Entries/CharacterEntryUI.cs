namespace Festival.Game.MainScreen;

/// <summary>To the musicians.</summary>
public sealed class CharacterEntryUI : MajorFunctionEntryUI
{
    protected override IFeature Feature => App.Instance.MusicianManager;
    protected override bool IsShownWhenLocked => MusicianSystemConfig.Instance.ShowUIEntryWhenLocked;
}

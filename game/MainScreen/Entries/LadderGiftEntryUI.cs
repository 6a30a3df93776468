namespace Festival.Game.MainScreen;

/// <summary>To the ladder.</summary>
public sealed class LadderGiftEntryUI : FunctionEntryUI
{
    protected override IFeature Feature => App.Instance.LadderGiftManager;
    protected override bool IsShownWhenLocked => false;
}

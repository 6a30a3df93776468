namespace Festival.Game.MainScreen;

/// <summary>To the presents for the time played.</summary>
public sealed class OnlineDurationEntryUI : FunctionEntryUI
{
    protected override IFeature Feature => App.Instance.OnlineDurationManager;
    protected override bool IsShownWhenLocked => false;
}

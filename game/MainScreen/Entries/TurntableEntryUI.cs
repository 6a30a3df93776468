namespace Festival.Game.MainScreen;

/// <summary>To the wheel.</summary>
public sealed class TurntableEntryUI : FunctionEntryUI
{
    protected override IFeature Feature => App.Instance.TurntableManager;
    protected override bool IsShownWhenLocked => false;
}

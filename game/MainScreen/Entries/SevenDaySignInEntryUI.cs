namespace Festival.Game.MainScreen;

/// <summary>To the presents for looking in.</summary>
public sealed class SevenDaySignInEntryUI : FunctionEntryUI
{
    protected override IFeature Feature => App.Instance.SevenDaySignInManager;
    protected override bool IsShownWhenLocked => false;
}

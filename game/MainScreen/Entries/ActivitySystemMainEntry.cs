namespace Festival.Game.MainScreen;

/// <summary>To the village fair, with the time that is left of it.</summary>
public sealed class ActivitySystemMainEntry : FunctionEntryUI
{
    public Text TextTimesLeft = null!;

    private ShownSeconds _shownSeconds;

    protected override IFeature Feature => App.Instance.ActivityManager;
    protected override bool IsShownWhenLocked => false;

    public override void Refresh()
    {
        base.Refresh();
        if (Object.ActiveSelf && _shownSeconds.Follow(Math.Floor(App.Instance.ActivityManager.SecondsToNextPhase), out int seconds))
            TextTimesLeft.Value = FormatUtility.FormatTimeLocalize(seconds);
    }
}

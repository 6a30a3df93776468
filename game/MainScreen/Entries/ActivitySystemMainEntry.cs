namespace Festival.Game.MainScreen;

/// <summary>To the village fair, with the time that is left of it.</summary>
public sealed class ActivitySystemMainEntry : FunctionEntryUI
{
    public Text TextTimesLeft = null!;

    private double _shownSeconds = -1;

    protected override IFeature Feature => App.Instance.ActivityManager;
    protected override bool IsShownWhenLocked => false;

    public override void Refresh()
    {
        base.Refresh();
        double seconds = Math.Floor(App.Instance.ActivityManager.SecondsToNextPhase);
        if (!Object.ActiveSelf || seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        TextTimesLeft.Value = FormatUtility.FormatTimeLocalize(seconds);
    }
}

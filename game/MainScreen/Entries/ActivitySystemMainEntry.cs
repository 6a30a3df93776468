namespace Festival.Game.MainScreen;

/// <summary>To the village fair, with the time that is left of it.</summary>
public sealed class ActivitySystemMainEntry : FunctionEntryUI
{
    public Text TextTimesLeft = null!;

    protected override IFeature Feature => App.Instance.ActivityManager;
    protected override bool IsShownWhenLocked => false;

    public override void Refresh()
    {
        base.Refresh();
        if (Object.ActiveSelf)
            TextTimesLeft.Value = FormatUtility.FormatTimeLocalize(Math.Floor(App.Instance.ActivityManager.SecondsToNextPhase));
    }
}

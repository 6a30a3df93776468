namespace Festival.Game.MainScreen;

/// <summary>To the talent show.</summary>
public sealed class TheVocalEntryUI : MajorFunctionEntryUI
{
    protected override IFeature Feature => App.Instance.TheVocalManager;
}

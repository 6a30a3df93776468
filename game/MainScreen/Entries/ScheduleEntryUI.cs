namespace Festival.Game.MainScreen;

/// <summary>To the programme of the stages.</summary>
public sealed class ScheduleEntryUI : MajorFunctionEntryUI
{
    protected override IFeature Feature => App.Instance.ShowScheduleManager;
}

namespace Festival.Game.MainScreen;

/// <summary>To the programme of the stages.</summary>
public sealed class ScheduleEntryUI : MajorFunctionEntryUI
{
    protected override bool HasHintDot => App.Instance.ShowScheduleManager.MainPageEntryAttentionEnable;

    public override void Init()
    {
        base.Init();
        RefreshOn<ShowScheduleUIAttentionMarkEventData>();
        App.Instance.ShowScheduleManager.CheckAnyScheduleSlotToAssign();
    }

    protected override void Enter() => App.Instance.ShowScheduleManager.EnterShowScheduleFunction();
}

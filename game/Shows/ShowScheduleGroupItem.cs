namespace Festival.Game.Shows;

/// <summary>One hour of a stage's day. A line creeps down while it passes.</summary>
public sealed class ShowScheduleGroupItem : Component
{
    public Text TextScheduleTime = null!;
    public Panel Background = null!;
    public Panel Mask = null!;
    public List<ShowScheduleGroupSmallItem> groupSmallItems = [];
    public Button ShowIncome = null!;
    public SceneObject Bounds = null!;
    public Text TextBounds = null!;
    public SceneObject BoundsEffectNo = null!;

    /// <summary>The bonus that is being earned right now.</summary>
    public Sequence BoundsEffect = null!;

    private StageModel _stage = null!;
    private int _hour;
    private bool _isEditMode;
    private int _shownMinute;

    protected override void Awake() => ShowIncome.OnTap(OnIncomeClick);

    /// <param name="selectedSlot">-1 when the player has selected none of this hour.</param>
    public void SetData(StageModel stage, int hour, int selectedSlot, bool isEditMode, Action<ShowScheduleSlotModel> onSlotClick, Action<ShowScheduleSlotModel> onUnassignSlot)
    {
        (_stage, _hour, _isEditMode, _shownMinute) = (stage, hour, isEditMode, -1);
        TextScheduleTime.Value = $"{hour}:00";
        for (int slot = 0; slot < groupSmallItems.Count; slot++)
        {
            groupSmallItems[slot].Object.SetActive(slot < stage.SlotNum);
            if (slot < stage.SlotNum)
                groupSmallItems[slot].UpdateData(stage, new(hour, slot), slot == selectedSlot, isEditMode, onSlotClick, onUnassignSlot);
        }
        int count = stage.GetAssignMusicianNumByGroupId(hour);
        Bounds.SetActive(count > 0);
        BoundsEffectNo.SetActive(count == 0);
        TextBounds.Value = stage.GetBonusString(count - 1);
        Update();
    }

    protected override void Update()
    {
        var clock = SimManager.Instance;
        int minute = clock.SimTimeHour * 60 + clock.SimTimeMinute;
        if (minute == _shownMinute)
            return;
        _shownMinute = minute;
        float elapsed = Math.Clamp(minute / 60f - _hour, 0, 1);
        bool isNow = clock.SimTimeHour == _hour;
        Background.State = isNow ? "selected" : elapsed > 0 ? "past" : null;
        Mask.SetActive(!_isEditMode && isNow);
        ShowBonus(!_isEditMode && isNow && _stage.IsCurrentShowLiving);
        Mask.Height = new Length(elapsed, IsShare: true);
    }

    private void ShowBonus(bool isEarned)
    {
        if (isEarned == BoundsEffect.IsPlaying)
            return;
        if (isEarned)
            BoundsEffect.Restart();
        else
            BoundsEffect.Reset();
    }

    private void OnIncomeClick() => ShowScheduleIncomePage.Open((_stage, _hour));
}

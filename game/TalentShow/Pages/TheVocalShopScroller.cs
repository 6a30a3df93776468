namespace Festival.Game.TalentShow;

/// <summary>The tape stall.</summary>
public sealed class TheVocalShopScroller : Component
{
    public VirtualList EGrid = null!;
    public Text TextTimeLeft = null!;

    private static TheVocalManager Talent => App.Instance.TheVocalManager;

    protected override void Awake()
    {
        Object.RefreshEvery(1, UpdateTimeLeft);
        this.Listen<TheVocalManager.TheVocalShopGroupCycleStartEvent>(RefreshData);
    }

    protected override void OnEnable() => RefreshData(default);

    private void RefreshData(TheVocalManager.TheVocalShopGroupCycleStartEvent e)
    {
        Talent.MarkShopSeen();
        EGrid.Show<TheVocalShopItemCell>(Talent.GetAllShopItemModels.Count, static (cell, index) => cell.SetData(Talent.GetAllShopItemModels[index]));
        UpdateTimeLeft();
    }

    private void UpdateTimeLeft() => TextTimeLeft.Value = UiUtility.GetText("TheVocal_Store_NextSeason", FormatUtility.FormatTimeLocalize(Math.Floor(Talent.CurrentShopGroupRemainTime)));
}

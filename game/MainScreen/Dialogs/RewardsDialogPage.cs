namespace Festival.Game.MainScreen;

/// <summary>Shows what the player has won. It flies to its counters when he takes it.</summary>
public sealed class RewardsDialogPage : DataPage<RewardsDialogPage, RewardsData>
{
    private const int MostColumns = 4;
    private const float CellWidth = 210;

    public Text DescriptionText = null!;
    public VirtualList RewardsList = null!;
    public Button GetButton = null!;

    private RewardsData? _rewardsData;

    protected override void OnOpenBefore()
    {
        var (replaced, data) = (_rewardsData, Data);
        _rewardsData = data;
        replaced?.OnClose?.Invoke();
        DescriptionText.Value = data.Description;
        RewardsList.Columns = Math.Clamp(data.RewardsItems.Count, 1, MostColumns);
        RewardsList.Width = RewardsList.Padding.Width + RewardsList.Columns * (CellWidth + RewardsList.Gap) - RewardsList.Gap;
        RewardsList.Show<RewardsItemUi>(data.RewardsItems.Count, (cell, index) => cell.SetData(data.RewardsItems[index]));
    }

    protected override void Awake() => GetButton.Clicked += OnGetClick;

    protected override void OnCloseBefore()
    {
        AudioManager.PlaySound(AudioClipName.CloseUI);
        var closed = _rewardsData;
        _rewardsData = null;
        closed?.OnClose?.Invoke();
    }

    protected override bool OnMobileNativeBackEvent()
    {
        OnGetClick();
        return false;
    }

    private void OnGetClick()
    {
        if (_rewardsData is not { } taken)
            return;
        taken.OnFly?.Invoke(GetButton.Object);
        taken.OnGet?.Invoke();
        // Taking it may have brought up the next reward.
        if (ReferenceEquals(_rewardsData, taken))
            Close();
    }
}

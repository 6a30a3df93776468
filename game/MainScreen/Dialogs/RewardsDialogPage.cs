namespace Festival.Game.MainScreen;

/// <summary>Shows what the player has won. It flies to its counters when he takes it.</summary>
public sealed class RewardsDialogPage : UIPage
{
    private static readonly (CommonRewardType Reward, FlyEffectsType Flight)[] Flights =
    [
        (CommonRewardType.Cash, FlyEffectsType.Cash), (CommonRewardType.Diamond, FlyEffectsType.Diamond), (CommonRewardType.Gold, FlyEffectsType.Gold),
        (CommonRewardType.AdTicket, FlyEffectsType.AdTicket), (CommonRewardType.Album, FlyEffectsType.Album),
        (CommonRewardType.GachaKeyB, FlyEffectsType.KeyB), (CommonRewardType.GachaKeyA, FlyEffectsType.KeyA), (CommonRewardType.GachaKeyS, FlyEffectsType.KeyS),
        (CommonRewardType.MusicianFragmentB, FlyEffectsType.MusicianFragmentB), (CommonRewardType.MusicianFragmentA, FlyEffectsType.MusicianFragmentA),
        (CommonRewardType.MusicianFragmentS, FlyEffectsType.MusicianFragmentS), (CommonRewardType.RaffleTicket, FlyEffectsType.RaffleTickets),
        (CommonRewardType.Tape, FlyEffectsType.Tape), (CommonRewardType.ShowTicket, FlyEffectsType.ShowTicket),
    ];

    private const int MostColumns = 4;
    private const float CellWidth = 210;

    public Text DescriptionText = null!;
    public VirtualList RewardsList = null!;
    public Button GetButton = null!;

    private RewardsData? _rewardsData;

    public void Init(RewardsData data)
    {
        var replaced = _rewardsData;
        _rewardsData = data;
        replaced?.OnClose?.Invoke();
        DescriptionText.Value = data.Description;
        RewardsList.Columns = Math.Clamp(data.RewardsItems.Count, 1, MostColumns);
        RewardsList.Width = RewardsList.Padding.Width + RewardsList.Columns * (CellWidth + RewardsList.Gap) - RewardsList.Gap;
        RewardsList.Show<RewardsItemUi>(data.RewardsItems.Count, (cell, index) => cell.SetData(data.RewardsItems[index]));
    }

    protected override void Awake() => GetButton.Clicked += OnGetClick;

    protected override void OnOpenBefore() => AudioManager.PlaySound(AudioClipName.Congrats);

    protected override void OnCloseBefore()
    {
        AudioManager.PlaySound(AudioClipName.CloseUI);
        var closed = _rewardsData;
        _rewardsData = null;
        closed?.OnClose?.Invoke();
    }

    private void OnGetClick()
    {
        if (_rewardsData is not { } taken)
            return;
        taken.OnGet?.Invoke();
        // Taking it may have brought up the next reward.
        if (ReferenceEquals(_rewardsData, taken))
            Close();
        AudioManager.PlaySound(AudioClipName.ClickUI);
        if (taken.OncustomFlyAction != null)
        {
            taken.OncustomFlyAction();
            return;
        }
        foreach (var (reward, flight) in Flights)
            if (taken.RewardTypes.Contains(reward))
                App.Instance.FlyItemHelper.FlyItem(flight, GetButton.Object);
    }
}

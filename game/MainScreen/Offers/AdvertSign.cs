namespace Festival.Game.MainScreen;

/// <summary>A camera beside an offer. It goes when there are no adverts any more.</summary>
public sealed class AdvertSign : Component
{
    /// <summary>The offer takes a ticket from whoever has one, and says so.</summary>
    public bool TakesTickets;

    private Image? _picture;

    protected override void Awake() => _picture = Object.GetComponentInChildren<Image>();

    protected override void OnEnable() => Update();

    protected override void Update()
    {
        var account = App.Instance.AccountManager;
        if (account.IsNoAds())
            Object.SetActive(false);
        else if (TakesTickets)
            Show(account.IsAdTicketEnough(1) ? GameUiConfig.Instance.DevZoneBuildPage_AdTicketIcon : GameUiConfig.Instance.DevZoneBuildPage_AdIcon);
    }

    private void Show(AssetPathRef price)
    {
        if (_picture!.Source != price.Address)
            _picture.Source = price.Address;
    }
}

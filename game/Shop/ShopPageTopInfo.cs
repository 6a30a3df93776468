namespace Festival.Game.Shop;

/// <summary>The purse on pages that cover the bar at the top.</summary>
public sealed class ShopPageTopInfo : Component
{
    public RollingNumber RollerCash = null!;
    public RollingNumber RollerDiamond = null!;
    public RollingNumber RollerGold = null!;
    public RollingNumber RollerAdTicket = null!;

    public void UpdateStates()
    {
        var account = App.Instance.AccountManager;
        RollerCash.SetTarget(App.Instance.SimManager.GetCash);
        RollerDiamond.SetTarget(account.GetDiamond);
        RollerGold.SetTarget(account.GetGold);
        RollerAdTicket.SetTarget(account.GetAdTicket);
    }

    protected override void OnEnable() => MessageSystem.Register<CurrencyChangedEvent>(OnCurrencyChanged);
    protected override void OnDisable() => MessageSystem.UnRegister<CurrencyChangedEvent>(OnCurrencyChanged);

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        var roller = e.type switch
        {
            CurrencyType.Cash => RollerCash,
            CurrencyType.Diamond => RollerDiamond,
            CurrencyType.Gold => RollerGold,
            CurrencyType.AdTicket => RollerAdTicket,
            _ => null,
        };
        roller?.SetTarget(e.newValue);
    }
}

namespace Festival.Game.Shop;

/// <summary>The purse on pages that cover the bar at the top.</summary>
public sealed class ShopPageTopInfo : Component
{
    public RollingNumber RollerCash = null!;
    public RollingNumber RollerDiamond = null!;
    public RollingNumber RollerGold = null!;
    public RollingNumber RollerAdTicket = null!;

    private CurrencyCounters _purse = null!;

    public void UpdateStates() => _purse.Show();

    protected override void Awake()
    {
        _purse = new((CurrencyType.Cash, RollerCash), (CurrencyType.Diamond, RollerDiamond), (CurrencyType.Gold, RollerGold), (CurrencyType.AdTicket, RollerAdTicket));
        this.Listen<CurrencyChangedEvent>(_purse.Follow);
    }
}

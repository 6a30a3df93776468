namespace Festival.Game;

/// <summary>The player's wallet, and what else belongs to the player rather than to a map.</summary>
public sealed partial class AccountManager : IRecorderHandler
{
    public const long LongCurrencyMaxValue = 9999999999999999;

    // Cash and DV belong to the open map; their places stay empty here.
    private readonly long[] _balances = new long[Enum.GetValues<CurrencyType>().Length];

    /// <summary>The loaded save knew no account: a new player.</summary>
    public bool IsNewData { get; private set; }

    public long GetGold => this[CurrencyType.Gold];
    public long GetDiamond => this[CurrencyType.Diamond];
    public long GetAlbum => this[CurrencyType.Album];
    public long GetLike => this[CurrencyType.Like];
    public long GetAdTicket => this[CurrencyType.AdTicket];
    public long GetShowTicket => this[CurrencyType.ShowTicket];
    public long GetTape => this[CurrencyType.Tape];
    public long GetStarlight => this[CurrencyType.Starlight];
    public long GetHighStarlight => this[CurrencyType.HighStarlight];
    public long GetRaffleTickets => this[CurrencyType.RaffleTickets];

    /// <summary>How much the player has of any currency, those of the open map included.</summary>
    public long GetBalance(CurrencyType type) => type switch
    {
        CurrencyType.Cash => App.Instance.SimManager.GetCash,
        CurrencyType.NormalDv => App.Instance.SimManager.GetDv(DvType.NormalDv),
        CurrencyType.AdvancedDv => App.Instance.SimManager.GetDv(DvType.AdvancedDv),
        _ => this[type],
    };

    private long this[CurrencyType type] { get => _balances[(int)type]; set => _balances[(int)type] = value; }

    public void Init() => GameConsole.AddDebug("经济", new EconomyDebugPanel(this).Draw, 10);

    public bool IsGoldEnough(long cost) => GetGold >= cost;
    public bool IsDiamondEnough(long cost) => GetDiamond >= cost;
    public bool IsAdTicketEnough(long cost) => GetAdTicket >= cost;
    public bool IsShowTicketEnough(long cost) => GetShowTicket >= cost;
    public bool IsRaffleTicketsEnough(long cost) => GetRaffleTickets >= cost;

    /// <summary>Adds to any currency, those of the open map included.</summary>
    /// <param name="isSendMessage">Off where a flight updates the counter when it lands.</param>
    public void Add(CurrencyType type, int addAmount, bool isSendMessage = true)
    {
        switch (type)
        {
            case CurrencyType.Cash: App.Instance.SimManager.AddCash(addAmount, isSendMessage); return;
            case CurrencyType.NormalDv: App.Instance.SimManager.AddDv(DvType.NormalDv, addAmount, isSendMessage); return;
            case CurrencyType.AdvancedDv: App.Instance.SimManager.AddDv(DvType.AdvancedDv, addAmount, isSendMessage); return;
        }
        using (new RecordTransaction(Currency.Of(type).Change))
            Set(type, Math.Min(this[type] + addAmount, LongCurrencyMaxValue), isSendMessage);
        if (type == CurrencyType.ShowTicket)
            App.Instance.TheVocalManager.AddShowTicket();
        ReportKeys(type);
    }

    /// <summary>Spends of any currency. Callers ask first.</summary>
    public void Cost(CurrencyType type, int costAmount)
    {
        switch (type)
        {
            case CurrencyType.Cash: App.Instance.SimManager.CostCash(costAmount); return;
            case CurrencyType.NormalDv: App.Instance.SimManager.CostDv(DvType.NormalDv, costAmount); return;
            case CurrencyType.AdvancedDv: App.Instance.SimManager.CostDv(DvType.AdvancedDv, costAmount); return;
        }
        using (new RecordTransaction(Currency.Of(type).Change))
            Set(type, Math.Max(this[type] - costAmount, Currency.Of(type).Lowest), isSendMessage: true);
        if (type == CurrencyType.Diamond)
            MessageSystem.Send(new DeedEvent(Deed.CostDiamonds, costAmount));
        else if (type == CurrencyType.ShowTicket)
            App.Instance.TheVocalManager.ChecktShowTicketNeedRefresh();
        ReportKeys(type);
    }

    public void AddGold(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Gold, addAmount, isSendMessage);
    public void AddDiamond(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Diamond, addAmount, isSendMessage);
    public void AddAlbum(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Album, addAmount, isSendMessage);
    public void AddLike(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Like, addAmount, isSendMessage);
    public void AddAdTicket(int addAmount, bool isSendMessage = true) => Add(CurrencyType.AdTicket, addAmount, isSendMessage);
    public void AddShowTicket(int addAmount, bool isSendMessage = true) => Add(CurrencyType.ShowTicket, addAmount, isSendMessage);
    public void AddTape(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Tape, addAmount, isSendMessage);
    public void AddStarlight(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Starlight, addAmount, isSendMessage);
    public void AddHighStarlight(int addAmount, bool isSendMessage = true) => Add(CurrencyType.HighStarlight, addAmount, isSendMessage);
    public void AddRaffleTickets(int addAmount, bool isSendMessage = true) => Add(CurrencyType.RaffleTickets, addAmount, isSendMessage);

    public void CostGold(int costAmount) => Cost(CurrencyType.Gold, costAmount);
    public void CostDiamond(int costAmount) => Cost(CurrencyType.Diamond, costAmount);
    public void CostAlbum(int costAmount) => Cost(CurrencyType.Album, costAmount);
    public void CostLike(int costAmount) => Cost(CurrencyType.Like, costAmount);
    public void CostAdTicket(int costAmount) => Cost(CurrencyType.AdTicket, costAmount);
    public void CostShowTicket(int costAmount) => Cost(CurrencyType.ShowTicket, costAmount);
    public void CostTape(int costAmount) => Cost(CurrencyType.Tape, costAmount);
    public void CostStarlight(int costAmount) => Cost(CurrencyType.Starlight, costAmount);
    public void CostHighStarlight(int costAmount) => Cost(CurrencyType.HighStarlight, costAmount);
    public void CostRaffleTickets(int costAmount) => Cost(CurrencyType.RaffleTickets, costAmount);

    public long GetGachaKey(GachaKeyType type) => KeyCurrency(type) is { } currency ? this[currency] : 0;
    public long GetGachaKey(CommonRewardType type) => type is CommonRewardType.GachaKeyB or CommonRewardType.GachaKeyA or CommonRewardType.GachaKeyS ? GetCurrency(type) : 0;
    public bool IsGachaKeyEnough(GachaKeyType type, long cost) => KeyCurrency(type) != null && GetGachaKey(type) >= cost;

    public void AddGachaKey(GachaKeyType type, int addAmount, bool isSendMessage = true)
    {
        if (KeyCurrency(type) is { } currency)
            Add(currency, addAmount, isSendMessage);
    }

    public void CostGachaKey(GachaKeyType type, int costAmount)
    {
        if (KeyCurrency(type) is { } currency)
            Cost(currency, costAmount);
    }

    /// <summary>The balance of what rewards and prices name.</summary>
    public long GetCurrency(CommonRewardType type) => GetBalance(Currency.Of(type)?.Type ?? throw new ArgumentOutOfRangeException(nameof(type), type, null));

    private void Set(CurrencyType type, long balance, bool isSendMessage)
    {
        long before = this[type];
        this[type] = balance;
        if (isSendMessage)
            MessageSystem.Send(new CurrencyChangedEvent(before, balance, type));
    }

    private void ReportKeys(CurrencyType type)
    {
        string count = this[type].ToString();
        switch (type)
        {
            case CurrencyType.GachaKeyS:
                AnalyticsManager.OnEpicKeyChanged(count);
                break;
            case CurrencyType.GachaKeyA:
                AnalyticsManager.OnRareKeyChanged(count);
                break;
            case CurrencyType.GachaKeyB:
                AnalyticsManager.OnNormalKeyChanged(count);
                break;
        }
    }

    private static CurrencyType? KeyCurrency(GachaKeyType type) => type switch
    {
        GachaKeyType.B => CurrencyType.GachaKeyB,
        GachaKeyType.A => CurrencyType.GachaKeyA,
        GachaKeyType.S => CurrencyType.GachaKeyS,
        _ => null,
    };
}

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

    public void AddGold(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Gold, ETransactionName.GoldChange, addAmount, isSendMessage);
    public void AddDiamond(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Diamond, ETransactionName.DiamondChange, addAmount, isSendMessage);
    public void AddAlbum(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Album, ETransactionName.AlbumChange, addAmount, isSendMessage);
    public void AddLike(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Like, ETransactionName.LikeChange, addAmount, isSendMessage);
    public void AddAdTicket(int addAmount, bool isSendMessage = true) => Add(CurrencyType.AdTicket, ETransactionName.AdTicketChange, addAmount, isSendMessage);
    public void AddTape(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Tape, ETransactionName.TapeChange, addAmount, isSendMessage);
    public void AddStarlight(int addAmount, bool isSendMessage = true) => Add(CurrencyType.Starlight, ETransactionName.StarlightChange, addAmount, isSendMessage);
    public void AddHighStarlight(int addAmount, bool isSendMessage = true) => Add(CurrencyType.HighStarlight, ETransactionName.HighStarlightChange, addAmount, isSendMessage);
    public void AddRaffleTickets(int addAmount, bool isSendMessage = true) => Add(CurrencyType.RaffleTickets, ETransactionName.RaffleTicketsChange, addAmount, isSendMessage);

    public void AddShowTicket(int addAmount, bool isSendMessage = true)
    {
        Add(CurrencyType.ShowTicket, ETransactionName.ShowTicketChange, addAmount, isSendMessage);
        App.Instance.TheVocalManager.AddShowTicket();
    }

    // Callers ask first. Only diamonds, advert tickets and keys never fall below nothing.
    public void CostGold(int costAmount) => Cost(CurrencyType.Gold, ETransactionName.GoldChange, costAmount);
    public void CostAlbum(int costAmount) => Cost(CurrencyType.Album, ETransactionName.AlbumChange, costAmount);
    public void CostLike(int costAmount) => Cost(CurrencyType.Like, ETransactionName.LikeChange, costAmount);
    public void CostAdTicket(int costAmount) => Cost(CurrencyType.AdTicket, ETransactionName.AdTicketChange, costAmount, lowest: 0);
    public void CostTape(int costAmount) => Cost(CurrencyType.Tape, ETransactionName.TapeChange, costAmount);
    public void CostStarlight(int costAmount) => Cost(CurrencyType.Starlight, ETransactionName.StarlightChange, costAmount);
    public void CostHighStarlight(int costAmount) => Cost(CurrencyType.HighStarlight, ETransactionName.HighStarlightChange, costAmount);
    public void CostRaffleTickets(int costAmount) => Cost(CurrencyType.RaffleTickets, ETransactionName.RaffleTicketsChange, costAmount);

    public void CostDiamond(int costAmount)
    {
        Cost(CurrencyType.Diamond, ETransactionName.DiamondChange, costAmount, lowest: 0);
        MessageSystem.Send(new DeedEvent(Deed.CostDiamonds, costAmount));
    }

    public void CostShowTicket(int costAmount)
    {
        Cost(CurrencyType.ShowTicket, ETransactionName.ShowTicketChange, costAmount);
        App.Instance.TheVocalManager.ChecktShowTicketNeedRefresh();
    }

    public long GetGachaKey(GachaKeyType type) => KeyCurrency(type) is { } currency ? this[currency] : 0;

    public long GetGachaKey(CommonRewardType type) => type switch
    {
        CommonRewardType.GachaKeyB => this[CurrencyType.GachaKeyB],
        CommonRewardType.GachaKeyA => this[CurrencyType.GachaKeyA],
        CommonRewardType.GachaKeyS => this[CurrencyType.GachaKeyS],
        _ => 0,
    };

    public bool IsGachaKeyEnough(GachaKeyType type, long cost) => KeyCurrency(type) != null && GetGachaKey(type) >= cost;

    public void AddGachaKey(GachaKeyType type, int addAmount, bool isSendMessage = true)
    {
        using var save = new RecordTransaction(ETransactionName.KeyChange);
        if (KeyCurrency(type) is not { } currency)
            return;
        Add(currency, ETransactionName.KeyChange, addAmount, isSendMessage);
        ReportKeys(type);
    }

    public void CostGachaKey(GachaKeyType type, int costAmount)
    {
        using var save = new RecordTransaction(ETransactionName.KeyChange);
        if (KeyCurrency(type) is not { } currency)
            return;
        Cost(currency, ETransactionName.KeyChange, costAmount, lowest: 0);
        ReportKeys(type);
    }

    /// <summary>The balances that draws are paid from.</summary>
    public long GetCurrency(CommonRewardType type) => type switch
    {
        CommonRewardType.Diamond => GetDiamond,
        CommonRewardType.Gold => GetGold,
        CommonRewardType.GachaKeyB or CommonRewardType.GachaKeyA or CommonRewardType.GachaKeyS => GetGachaKey(type),
        CommonRewardType.Starlight => GetStarlight,
        CommonRewardType.HighStarlight => GetHighStarlight,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    private void Add(CurrencyType type, ETransactionName transaction, long amount, bool isSendMessage)
    {
        using var save = new RecordTransaction(transaction);
        Set(type, Math.Min(this[type] + amount, LongCurrencyMaxValue), isSendMessage);
    }

    private void Cost(CurrencyType type, ETransactionName transaction, long amount, long lowest = long.MinValue)
    {
        using var save = new RecordTransaction(transaction);
        Set(type, Math.Max(this[type] - amount, lowest), isSendMessage: true);
    }

    private void Set(CurrencyType type, long balance, bool isSendMessage)
    {
        long before = this[type];
        this[type] = balance;
        if (isSendMessage)
            MessageSystem.Send(new CurrencyChangedEvent(before, balance, type));
    }

    private void ReportKeys(GachaKeyType type)
    {
        string count = GetGachaKey(type).ToString();
        switch (type)
        {
            case GachaKeyType.S:
                AnalyticsManager.OnEpicKeyChanged(count);
                break;
            case GachaKeyType.A:
                AnalyticsManager.OnRareKeyChanged(count);
                break;
            case GachaKeyType.B:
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

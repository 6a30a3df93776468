namespace Festival.Game.DataTables;

/// <summary>A pool that musicians are drawn from.</summary>
public sealed class GachaPoolInfo : TableBean
{
    public int Id;
    public GachaBoxType GachaBoxType;
    [TextId] public string NameIdt = "";
    public int UnlockPlayerLevel;

    /// <summary>The price of the first, second, ... draw from one set of slots; the last entry holds for all that follow. A, B and C are three ways to charge, and the game uses one of them.</summary>
    public List<GameCurrencyNum> DedicatedCurrencyPriceA = [];
    public List<GameCurrencyNum> DedicatedCurrencyPriceB = [];
    public List<GameCurrencyNum> DedicatedCurrencyPriceC = [];

    /// <summary>The percentage of the exchanged part that is charged, draw by draw.</summary>
    public List<int> PriceDiscountC = [];

    /// <summary>What one missing unit of the pool's own currency costs.</summary>
    public GameCurrencyNum DedicatedCurrencyExchangePrice = new();

    /// <summary>Draws for an advert in each period, the seconds until one needs no video, and the seconds of a period.</summary>
    public int AdsPayMaxTimesInDay;
    public int NoAdsPayCD;
    public int AdsResetCD;
    public List<PityRewardInfo> PityRewardList = [];
    public int GachaSlotGroupDuration;
    [KeyOf<GachaSlotInfo>] public List<int> SlotIds = [];

    /// <summary>Points that a draw adds towards the pool's phases.</summary>
    public int PointAddNum;

    /// <summary>Which qualities the veiled slots promise before the first draw.</summary>
    public List<MusicianQualityType> MusicianQualitys = [];
}

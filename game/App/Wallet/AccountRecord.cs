namespace Festival.Game;

public enum AccountCurrencyVersion { Init, AfterAppVersion_0_5_0 }

public struct PayInfoRecord
{
    public double adRevenue;
    public double iapRevenue;
    public double adRevenue001Pool;
}

public struct BaseCurrencyRecord
{
    public long diamond;
    public long adTicket;
    public long gachaKeyB;
    public long gachaKeyA;
    public long gachaKeyS;
}

public struct GamePlayCurrencyRecord
{
    public long gold;
    public long album;
    public long like;
    public long showTicket;
    public long tape;
    public long starlight;
    public long highStarlight;
    public long raffleTickets;
}

public struct ShopAssistantInfoRecord
{
    [RowKey, KeyOf<ShopAssistantData>] public int id;
    public int count;
}

public sealed class WeeklyPackInfoRecord
{
    public double startTime;
    public bool isBuy;
    public List<WeeklyPackStateInfo> weeklyPackStateInfos = [];
}

public struct WeeklyPackStateInfo
{
    [RowKey, KeyOf<WeeklyPackData>] public int id;
    public int state;
}

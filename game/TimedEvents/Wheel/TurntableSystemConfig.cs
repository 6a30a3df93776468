namespace Festival.Game.TimedEvents;

public sealed class TurntableSystemConfig : GameConfig<TurntableSystemConfig>
{
    public int UnlockPlayerLevel = 20;

    /// <summary>Whoever finds the wheel has so many tickets in his pocket.</summary>
    public int FirstTickets = 2;

    /// <summary>How many spins one press can start.</summary>
    public List<int> TurntableMultipleChips = [];

    /// <summary>The pack of tickets offers itself after so many spins of a wheel.</summary>
    public int GiftShowWheelCountMax = 3;

    /// <summary>Tickets for an advert, and how many adverts a day.</summary>
    public int WheelAdsRewardNum = 3;
    public int WatchWheelAdsNum = 3;

    /// <summary>Packs of tickets a day, their discount in percent, and what is in them.</summary>
    public int WheelGiftbuyNum = 1;
    public int WheelGiftDiscount = 50;
    public int WheelGiftRewardValue = 20;

    /// <summary>The latest spin that must bring a big prize.</summary>
    public int WheelGuaranteesCountMax = 10;

    /// <summary>Diamonds for a spin.</summary>
    public int DimCost = 50;
    public List<string> WheelTips = [];
}

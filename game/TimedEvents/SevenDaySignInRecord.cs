namespace Festival.Game.TimedEvents;

public sealed class SevenDaySignInInfoRecord
{
    public int signInDay;
    public bool isPurchased;
    public List<SevenDaySignInRewardStateInfo> sevenDaySignInRewardStateInfos = [];
    public string lastSignInDateTime = "";
    public bool isLoopRewardRewarded;
    public bool isSevenDaySignInOpenedToday;
}

/// <summary>Each tier of a day: 0 locked, 1 to be taken, 2 taken.</summary>
public struct SevenDaySignInRewardStateInfo
{
    [RowKey, KeyOf<SevenDaySignInRewardData>] public int id;
    public int freeRewardState;
    public int watchAdRewardState;
    public int purchasedRewardState;
}

namespace Festival.Game.TimedEvents;

public sealed class SevenDaySignInInfoRecord
{
    public int signInDay;
    public bool isPurchased;
    public List<SevenDaySignInRewardStateInfo> sevenDaySignInRewardStateInfos = [];
    [MovesOn] public string lastSignInDateTime = "";
    public bool isLoopRewardRewarded;
    [MovesOn] public bool isSevenDaySignInOpenedToday;
}

/// <summary>Each present of a day: 0 locked, 1 to be taken, 2 taken.</summary>
public struct SevenDaySignInRewardStateInfo
{
    public const int Waiting = 1, Taken = 2;

    [RowKey, KeyOf<SevenDaySignInRewardData>] public int id;
    public int freeRewardState;
    public int watchAdRewardState;
    public int purchasedRewardState;

    public readonly int Of(SignInRewardType type) => type switch
    {
        SignInRewardType.Free => freeRewardState,
        SignInRewardType.WatchAd => watchAdRewardState,
        _ => purchasedRewardState,
    };

    internal readonly SevenDaySignInRewardStateInfo Unlock() => this with
    {
        freeRewardState = Math.Max(Waiting, freeRewardState),
        watchAdRewardState = Math.Max(Waiting, watchAdRewardState),
        purchasedRewardState = Math.Max(Waiting, purchasedRewardState),
    };

    internal readonly SevenDaySignInRewardStateInfo Take(SignInRewardType type) => type switch
    {
        SignInRewardType.Free => this with { freeRewardState = Taken },
        SignInRewardType.WatchAd => this with { watchAdRewardState = Taken },
        _ => this with { purchasedRewardState = Taken },
    };
}

namespace Festival.Game.TimedEvents;

public enum ActivitySystemVersion { NoVersion, Init }

public sealed class ActivityRecord : TaskListRecord<ActivityDailyTaskRecord, ActivityChallengeCounterRecord>
{
    [KeyOf<ActivityInfo>] public int ActivityId;
    public int ActivityDailyCurrency;
    public int ActivityChallengeCurrency;
    public List<ActivityShopItemRecord> PurchasedShopItemRecords = [];

    internal ActivityRecord Copy()
    {
        var copy = (ActivityRecord)CopyAll();
        copy.PurchasedShopItemRecords = [.. PurchasedShopItemRecords];
        return copy;
    }
}

public sealed class ActivityDailyTaskRecord : DailyTaskRecord
{
    public ActivityTaskPurpose Purpose;
}

public struct ActivityShopItemRecord
{
    [RowKey] public int ShopItemId;
    public int PurchaseCount;
}

public sealed class ActivityChallengeCounterRecord : ChallengeCounterRecord
{
    public int JoinTheVocalActionCount;

    /// <summary>Shows; the tasks of a day count the listeners.</summary>
    [MovesOn] public int CustomerNumberInStageReach;
    [MovesOn] public int CustomerNumberInSquareReach;
    [MovesOn] public int GiveRideCount;
    [MovesOn] public int SellSouvenirCount;

    protected override ref int FindOwn(Deed deed)
    {
        switch (deed)
        {
            case Deed.JoinTheVocalAction:
                return ref JoinTheVocalActionCount;
            case Deed.CustomerNumberInStageReach:
                return ref CustomerNumberInStageReach;
            case Deed.CustomerNumberInSquareReach:
                return ref CustomerNumberInSquareReach;
            case Deed.GiveRide:
                return ref GiveRideCount;
            case Deed.SellSouvenir:
                return ref SellSouvenirCount;
            default:
                return ref base.FindOwn(deed);
        }
    }

    protected override long AmountOf(in DeedEvent done) => done.Deed == Deed.CustomerNumberInStageReach ? 1 : base.AmountOf(done);
}

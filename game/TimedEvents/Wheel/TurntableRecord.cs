namespace Festival.Game.TimedEvents;

public enum TurntableSystemVersion { NoVersion, Init }

public sealed class TurntableTaskRecord : TaskListRecord<TurntableDailyTaskRecord, TurntableChallengeCounterRecord>
{
    /// <summary>Tasks claimed today.</summary>
    public int WheelProcessScore;
    [KeyOf<TurntableTaskProcessRewardInfo>] public List<int> FinishedProcessTaskIds = [];

    internal TurntableTaskRecord Copy()
    {
        var copy = (TurntableTaskRecord)CopyAll();
        copy.FinishedProcessTaskIds = [.. FinishedProcessTaskIds];
        return copy;
    }
}

public sealed class TurntableDailyTaskRecord : DailyTaskRecord
{
    public TurntableTaskPurpose Purpose;
    public bool HasAdsRewardApply;

    internal override void BeginDay()
    {
        base.BeginDay();
        HasAdsRewardApply = false;
    }
}

public sealed class TurntableChallengeCounterRecord : ChallengeCounterRecord
{
    public int MusicianLevelUpCount;
    public int OrderFinishedCount;
    public int JoinTheVocalAction;
    [MovesOn] public int SellSnackCount;
    public int SpinWheelCount;

    /// <summary>Seconds.</summary>
    [MovesOn] public int OnlineTimeCount;

    protected override ref int FindOwn(Deed deed)
    {
        switch (deed)
        {
            case Deed.MusicianLevelUp:
                return ref MusicianLevelUpCount;
            case Deed.OrderFinishedCount:
                return ref OrderFinishedCount;
            case Deed.JoinTheVocalAction:
                return ref JoinTheVocalAction;
            case Deed.SellSnack:
                return ref SellSnackCount;
            case Deed.SpinWheel:
                return ref SpinWheelCount;
            case Deed.OnlineTimeCount:
                return ref OnlineTimeCount;
            default:
                return ref base.FindOwn(deed);
        }
    }
}

public sealed class TurntableWheelRecord
{
    [KeyOf<TurntableWheelRewardInfo>] public int TurntableGroupId;
    public long TurntableGroupStartTimestamp;

    /// <summary>Spins today.</summary>
    public int WheelCount;

    /// <summary>Spins since the last big prize.</summary>
    public int GuaranteesCount;
    public int AdsWathchNum;
    public int GiftBuyCount;
    public int WheelProcessScore;
    [KeyOf<TurntableProcessRewardInfo>] public List<int> FinishedProcessWheelIds = [];

    internal TurntableWheelRecord Copy()
    {
        var copy = (TurntableWheelRecord)MemberwiseClone();
        copy.FinishedProcessWheelIds = [.. FinishedProcessWheelIds];
        return copy;
    }

    internal void BeginDay()
    {
        (WheelCount, AdsWathchNum, GiftBuyCount, WheelProcessScore) = (0, 0, 0, 0);
        FinishedProcessWheelIds.Clear();
    }
}

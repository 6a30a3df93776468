namespace Festival.Game.TalentShow;

public enum TheVocalSystemVersion { NoVersion, Init }

public sealed class TheVocalTaskRecord : TaskListRecord<TheVocalDailyTaskRecord, TheVocalChallengeCounterRecord>
{
    public TheVocalTaskRecord Copy() => (TheVocalTaskRecord)CopyAll();
}

public sealed class TheVocalDailyTaskRecord : DailyTaskRecord
{
    public TheVocalTaskPurpose Purpose;
}

/// <summary>What the player has done since the talent show opened.</summary>
public sealed class TheVocalChallengeCounterRecord : ChallengeCounterRecord
{
    public int MusicianLevelUpCount;
    public int MusicianRankUpSingerCount;
    public int OrderFinishedCount;

    protected override ref int FindOwn(Deed deed)
    {
        switch (deed)
        {
            case Deed.MusicianLevelUp:
                return ref MusicianLevelUpCount;
            case Deed.RankUpSinger:
                return ref MusicianRankUpSingerCount;
            case Deed.OrderFinishedCount:
                return ref OrderFinishedCount;
            default:
                return ref base.FindOwn(deed);
        }
    }
}

public sealed class TheVocalShopRecord
{
    [KeyOf<TTheVocalShopInfo>] public int GroupId;
    public long ShopGroupStartTimestamp;
    public List<TheVocalShopItemRecord> PurchasedShopItemRecords = [];
}

public struct TheVocalShopItemRecord
{
    [RowKey] public int ShopItemId;
    public int PurchaseCount;
}

public sealed class TheVocalThemeRecord
{
    [RowKey, KeyOf<TheVocalThemeInfo>] public int ThemeId;
    public double ThemeStartTimestamp;
    [KeyOf<TheVocalStageInfo>] public List<int> CompletedStageIds = [];
    public List<TheVocalStageRecord> StageRecords = [];

    public TheVocalThemeRecord Copy() => new()
    {
        ThemeId = ThemeId,
        ThemeStartTimestamp = ThemeStartTimestamp,
        CompletedStageIds = [.. CompletedStageIds],
        StageRecords = StageRecords.ConvertAll(static stage => stage.Copy()),
    };
}

public sealed class TheVocalStageRecord
{
    [RowKey, KeyOf<TheVocalStageInfo>] public int StageId;

    /// <summary>Fixed by the musicians whom the player had at the first play.</summary>
    public long TargetScore;
    public long HighestScore;

    /// <summary>Of all plays.</summary>
    public long SumScore;
    public int HowManyTargetRewardTake;

    public void AddScore(long score) => (HighestScore, SumScore) = (Math.Max(HighestScore, score), SumScore + score);

    public TheVocalStageRecord Copy() => (TheVocalStageRecord)MemberwiseClone();
}

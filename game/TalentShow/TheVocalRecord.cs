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
    public int JoinTheVocalActionCount;
    public int ApplaudCount;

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
            case Deed.JoinTheVocalAction:
                return ref JoinTheVocalActionCount;
            case Deed.Applaud:
                return ref ApplaudCount;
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

    /// <summary>A play is over. Its stage is finished once the last reward is paid.</summary>
    public void AddScore(TheVocalStageInfo stage, long score)
    {
        var record = StageRecords.Find(played => played.StageId == stage.Id)!;
        (record.HighestScore, record.SumScore) = (Math.Max(record.HighestScore, score), record.SumScore + score);
        if (record.HowManyTargetRewardTake >= stage.StageTargetList.Count && !CompletedStageIds.Contains(stage.Id))
            CompletedStageIds.Add(stage.Id);
    }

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

    public TheVocalStageRecord Copy() => (TheVocalStageRecord)MemberwiseClone();
}

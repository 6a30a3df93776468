namespace Festival.Game.TalentShow;

public enum TheVocalSystemVersion { NoVersion, Init }

public sealed class TheVocalTaskRecord
{
    public List<TheVocalDailyTaskRecord> DailyTaskRecords = [];
    [KeyOf<TheVocalTaskInfo>] public List<int> FinishedChallengeTaskIds = [];
    public TheVocalChallengeCounterRecord ChallengeCounterRecord = new();

    public TheVocalTaskRecord Copy() => new()
    {
        DailyTaskRecords = DailyTaskRecords.ConvertAll(static task => task.Copy()),
        FinishedChallengeTaskIds = [.. FinishedChallengeTaskIds],
        ChallengeCounterRecord = ChallengeCounterRecord.Copy(),
    };
}

public sealed class TheVocalDailyTaskRecord
{
    [RowKey, KeyOf<TheVocalTaskInfo>] public int TaskId;
    public TheVocalTaskPurpose Purpose;
    public List<int> IntParametersProgress = [];
    public bool HasRewardApply;

    public TheVocalDailyTaskRecord Copy() => new()
    {
        TaskId = TaskId,
        Purpose = Purpose,
        IntParametersProgress = [.. IntParametersProgress],
        HasRewardApply = HasRewardApply,
    };
}

/// <summary>What the player has done since the talent show opened.</summary>
public sealed class TheVocalChallengeCounterRecord
{
    public int LoginGameDays;
    public int WatchAdsCount;
    public int OpenGachaBoxCount;
    public int CostDiamondsCount;
    public int UpgradeSimBuildingCount;
    public int WorldTourFinishCount;
    public int GetMusicianBCount;
    public int GetMusicianACount;
    public int GetMusicianSCount;
    public int IAPPurchaseCount;
    public int MusicianLevelUpCount;
    public int MusicianRankUpSingerCount;
    public int OrderFinishedCount;
    public int MainQuestFinishCount;

    /// <summary>No task of the talent show asks about them.</summary>
    private int _others;

    public TheVocalChallengeCounterRecord Copy() => (TheVocalChallengeCounterRecord)MemberwiseClone();

    /// <param name="quality">Of musicians: 1 is B, 3 is S.</param>
    public int Of(TheVocalTaskPurpose purpose, int quality) => purpose == TheVocalTaskPurpose.LoginGame ? LoginGameDays
        : Find(Deeds.Of(purpose)!.Value, quality);

    public void Count(in DeedEvent done)
    {
        ref int counter = ref Find(done.Deed, done.Subject + 1);
        counter = (int)Math.Min(counter + done.Amount, int.MaxValue);
    }

    private ref int Find(Deed deed, int quality)
    {
        switch (deed)
        {
            case Deed.WatchAds:
                return ref WatchAdsCount;
            case Deed.OpenGachaBox:
                return ref OpenGachaBoxCount;
            case Deed.CostDiamonds:
                return ref CostDiamondsCount;
            case Deed.UpgradeFacility:
                return ref UpgradeSimBuildingCount;
            case Deed.FinishWorldTour:
                return ref WorldTourFinishCount;
            case Deed.GainMusician when quality == 1:
                return ref GetMusicianBCount;
            case Deed.GainMusician when quality == 2:
                return ref GetMusicianACount;
            case Deed.GainMusician when quality == 3:
                return ref GetMusicianSCount;
            case Deed.PurchaseCount:
                return ref IAPPurchaseCount;
            case Deed.MusicianLevelUp:
                return ref MusicianLevelUpCount;
            case Deed.RankUpSinger:
                return ref MusicianRankUpSingerCount;
            case Deed.OrderFinishedCount:
                return ref OrderFinishedCount;
            case Deed.MainQuestFinishCount:
                return ref MainQuestFinishCount;
            default:
                return ref _others;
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

public sealed class TheVocalRankRecord
{
    /// <summary>Empty: nobody has played yet.</summary>
    public List<TheVocalPlayerRankRecord> FakerPlayerRankRecord = [];
    public long PlayerRankScore;

    /// <summary>The place in the last season; 0 for none.</summary>
    public int YesterdayRank;
    public bool IsYesterdayTakeReward;
    [MovesOn] public int LastRank;
    [MovesOn] public int CurRank;

    public TheVocalRankRecord Copy() => new()
    {
        FakerPlayerRankRecord = FakerPlayerRankRecord.ConvertAll(static rival => rival.Copy()),
        PlayerRankScore = PlayerRankScore,
        YesterdayRank = YesterdayRank,
        IsYesterdayTakeReward = IsYesterdayTakeReward,
        LastRank = LastRank,
        CurRank = CurRank,
    };
}

public sealed class TheVocalPlayerRankRecord
{
    /// <summary>A text's key. Whose is gone gets another one.</summary>
    [MovesOn] public string PlayerName = "";
    [MovesOn] public long ShowScore;
    [MovesOn] public long LastShowScore;

    /// <summary>From this second on the new score shows.</summary>
    [MovesOn] public long ScoreChangeTime;

    public TheVocalPlayerRankRecord Copy() => (TheVocalPlayerRankRecord)MemberwiseClone();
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

    public TheVocalStageRecord Copy() => (TheVocalStageRecord)MemberwiseClone();
}

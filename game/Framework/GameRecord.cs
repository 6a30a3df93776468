namespace Festival.Game.Framework;

public enum GameRecordVersion { NoVersion, InitialVersion }

/// <summary>
/// All that a player has made of the festival, as it stands in the save file: by these names, in this order.
/// The owner named above a block writes and reads it. Nothing in a record is ever null.
/// </summary>
public sealed class GameRecord
{
    // RecordManager
    [MovesOn] public int recordId;
    [MovesOn] public GameRecordVersion version;
    [MovesOn] public string dateTime = "";
    [MovesOn] public ETransactionName transactionName;

    // AccountManager
    [MovesOn] public long lastSyncTime;
    public long firstLoginTime;
    public PayInfoRecord payInfoRecord;
    public bool isNoAds;
    public WeeklyPackInfoRecord weeklyPackInfoRecord = new();
    public List<ShopAssistantInfoRecord> shopAssistants = [];

    // ActivityManager
    public ActivitySystemVersion ActivitySystemVersion;
    public bool HasActivitySystemUnlock;
    public double ActivityStartTimeStamp;
    public int ActivityProgressIndex;
    public bool HasActivityRunning;
    public ActivityRecord RunningActivity = new();

    // AnalyticsRecordManager
    public List<AnalyticsInfo> analyticsInfos = [];
    public double iapRevenueForEditor;
    public List<AnalyticEventPlatformRecord> AnalyticEventPlatformRecords = [];
    public int TotalAdWatchCount;
    public int GiftCDKeyUseCount;

    // ChapterTaskManager
    public ChapterTaskSystemVersion ChapterTaskSystemVersion;
    public List<ChapterRecord> ChapterRecords = [];
    public int CurrentChapterId;
    public List<ChapterDialyTaskRecord> DailyTaskRecords = [];
    public bool IsDailyTaskTakeReward;
    public int CurrentQuestFinishCount;
    public List<GameLevelChapterAdsQuestRecord> GameLevelChapterAdsQuestRecords = [];
    public List<MapChapterRecord> MapChapterid = [];

    // AccountManager
    public AccountCurrencyVersion accountCurrencyVersion;
    public BaseCurrencyRecord baseCurrencyRecord;
    public GamePlayCurrencyRecord gamePlayCurrencyRecord;

    // GachaManager
    public GachaRecordVersion GachaRecordVersion;
    public List<GachaSlotGroupRecord> ActiveGachaSlotGroup = [];
    public int GachaBoxOpenCount;

    // GameLevelManager
    public GameLevelSystemVersion GameLevelSystemVersion;
    public bool HasGameLevelSystemUnlock;
    [KeyOf<LevelDataInfo>] public List<int> FinishedMapTaskIds = [];
    [KeyOf<LevelDataInfo>] public List<int> UnlockMapIds = [];

    // LadderGiftManager
    public LadderGiftSystemVersion LadderGiftSystemVersion;
    public bool HasLadderGiftSystemUnlock;
    public int Points;
    [KeyOf<LadderGiftRewardData>] public int LadderGiftGroupId;
    public long LadderGiftStartTimestamp;
    public List<int> rewardPhase = [];
    public List<int> rewardGift = [];

    // LikesCollectManager
    public LikesCollectSystemVersion LikesCollectSystemVersion;
    public List<GameLevelLikesCollectorRecord> GameLevelLikesCollectorRecords = [];
    public int CollectAtOnceTimesInDay;
    public int AdsCollectAtOnceTimesInDay;
    public bool IsTemporaryAutoCollectRunning;
    public double LastTempAutoCollectStartTimeStamp;
    public bool IsTemporaryCollectSpeedUpRunning;
    public double LastTempCollectSpeedUpStartTimeStamp;

    // MusicCollectionManager
    public MusicCollectionSystemVersion MusicCollectionSystemVersion;
    public bool HasMusicCollectionSystemUnlock;
    public int CurrentCollectionCoin;
    public MusicCollectionRecord runningMusicCollection;
    public int AdsBlindBoxAcquireTimesToday;
    public double LastFreeAdsBlindBoxAcquireTimestamp;
    public List<PuzzlePieceRecord> PuzzlePieceRecords = [];
    [KeyOf<PuzzleInfo>] public List<int> FinishedPuzzleIds = [];
    public List<PuzzleGroupRecord> PuzzleGroupRecords = [];

    // MusicianManager
    public MusicianSystemVersion MusicianSystemVersion;
    public bool HasMusicianSystemUnlock;
    public bool HasMusicianSkinUnlock;
    public bool HasMusicianStoryUnlock;
    public List<MusicianRecord> MusicianRecords = [];
    [OnlyRead] public List<MusicianFragmentRecord> MusicianFragmentRecords = [];
    public int MusicianFragmentQualityC;
    public int MusicianFragmentQualityB;
    public int MusicianFragmentQualityA;
    public int MusicianFragmentQualityS;
    public int MusicianUpgradeCounterQualityC;
    public int MusicianUpgradeCounterQualityB;
    public int MusicianUpgradeCounterQualityA;
    public int MusicianUpgradeCounterQualityS;

    // OnlineDurationManager
    public bool HasOnlineDurationSystemUnlock;
    [MovesOn] public float onlineDurationToday;
    public int adRewardNumberProgressToday;
    [MovesOn] public int paidRewardNumberProgress;
    [OnlyRead] public bool isOnlineDurationPaid;
    public bool isFirstAdRewardSkiped;
    public List<OnlineDurationRewardStateInfo> freeRewardStates = [];
    public List<OnlineDurationRewardStateInfo> adRewardStates = [];
    [OnlyRead] public List<OnlineDurationRewardStateInfo> paidRewardStates = [];
    [MovesOn] public string lastOnlineDateTime = "";
    [MovesOn] public string currentPaidRewardEndDateTime = "";
    [MovesOn] public string nextPaidRewardStartDateTime = "";
    public int dayCountFromUnlocked;
    public bool isRewardedToday;
    [OnlyRead] public List<OnlineDurationFreeRewardedValueString> FreeRewardedValueStrings = [];
    [OnlyRead] public bool isAdOrPaidRewardRedDotChecked;
    public bool unlockPopUpPage;
    [OnlyRead] public bool isPaidRewardRedDotChecked;
    public bool isFirstPaidRewardEffectHide;
    public bool IapFirstBuy;

    // QuestManager
    public QuestSystemVersion QuestSystemVersion;
    public List<GameLevelQuestRecord> GameLevelQuestRecords = [];

    // RankManager
    public RankSystemVersion RankSystemVersion;
    public bool HasRankSystemUnlock;
    [KeyOf<RankPhaseRewardInfo>] public List<int> RankRewardPhase = [];
    public List<PlayerRankOpenBoxRecord> PlayerRankOpenBoxRecord = [];
    public RankRecord RankRecord = new();

    // ReliveOrderManager
    public ReliveOrderSystemVersion ReliveOrderVersion;
    public List<GameLevelReliveOrdersRecord> GameLevelReliveOrdersRecord = [];
    public int FreeRefreshOrderCountToday;
    public int AdsRefreshOrderCountToday;
    public int SucceedOrderCountToday;
    public long PageCloseTime;

    // SevenDaySignInManager
    public bool HasSevenDaySignInSystemUnlock;
    public SevenDaySignInInfoRecord sevenDaySignInInfoRecord = new();

    // ShopManager
    public ShopRecordVersion shopVersion;
    public int gachaBoxOpenCount;
    public double lastRefreshAdGachaBoxTime;
    public double lastNoAdGachaBoxTime;
    public int adGachaBoxCount;
    public int shopwindowAdRefreshCount = 5;
    public int shopwindowDiscountCd = 3;
    public int shopwindowRefreshTotalTimes;
    public double nextShopwindowAutoRefreshTime;
    public List<ShopwindowMusicianData> shopwindowMusicians = [new(), new(), new()];
    public List<ShopWindowMusicianFragmentRecord> ShopWindowMusicianFragmentRecords = [];
    public List<IapBuyTimesRecordData> iapBuyTimes = [];
    public List<GiftPackBuyTimesLeftRecordData> giftPacksBuyCountLeft = [];
    public bool isGachaKeyPackAutoPopToday;
    public double LastInShopExtraCashApplyTimeStamp;
    public int InShopExtraCashAcquireCountToday;
    public List<ShopPackUnlockRecord> ShopPackUnlockRecords = [];
    public List<ShopPackPushRecord> ShopPackPushRecords = [];

    // SimManager
    public SimRecordVersion simVersion;
    [KeyOf<LevelDataInfo>] public int currentSimLevelId;
    public List<DevZoneRecord> devZoneRecords = [];
    public List<FacilityRecord> facilityRecords = [];
    public List<SimLevelRecord> simLevelRecords = [];
    public int boostProfitAdCount;
    public bool isBoostProfitGetRewardToday;
    public bool isFundPageOpenedToday;
    public string playerName = "";
    public int nameChangeCount;

    // StageManager
    public List<GameLevelStagesRecord> gameLevelStagesRecord = [];

    // TheVocalManager
    public bool HasTheVocalSystemUnlock;
    public TheVocalTaskRecord runningTheVocalTask = new();
    public TheVocalShopRecord runningTheVocalShop = new();
    public RankRecord runningTheVocalRank = new();
    public TheVocalSystemVersion TheVocalVersion;
    public List<TheVocalThemeRecord> TheVocalRunningThemeRecords = [];
    [MovesOn] public bool IsShowTicketRefreshStart;
    [MovesOn] public long ShowTicketRefreshStartTime;
    public int FreeAdsTimes;

    // TurntableManager
    public bool HasTurntableSystemUnlock;
    public TurntableTaskRecord runningTurntableTask = new();
    public TurntableWheelRecord runningTurntableWheel = new();
    public TurntableSystemVersion TurntableVersion;

    // TutorialManager
    public TutorialRecordVersion tutorialRecordVersion;
    [KeyOf<GuideData>] public List<int> completedGuide = [];

    // WorldTourManager
    public bool HasWorldTourSystemUnlock;
    public WorldTourSystemVersion WorldTourVersion;
    public List<WorldTourMapRecord> WorldTourMapRecords = [];
    [KeyOf<WorldTourAgencyLevelData>] public int Level;
    public int TourNum;
    public int DailyFreshCount;
    public int DailyAdsFreshCount;
    public int AdFreshStillCount;
    public int LevelUpgradeFreshNeedCount;
    public List<WorldTourActionRecord> ActiveActions = [];
    [MovesOn] public float ShowActionFreshCount;
    [KeyOf<WorldTourAction_AdShow>] public List<int> CompletedAdActionIds = [];
    [KeyOf<WorldTourAgencyLevelData>] public List<int> RewardLevelIds = [];
    public int WorldTourSkipAdsFreshCount;
}

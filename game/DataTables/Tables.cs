/*
 * Holds one typed table for each kind of record and ties the records together by their keys.
 * Constructing the object reads the data: the property initialisers run from top to bottom, and
 * each table gets the same TableFiles, which opens its file and registers it under its row type.
 * Only when all of them stand does Load make a second pass, ResolveReferences, in which keys are
 * looked up through Find. Code that builds the object by another way than Load, as Empty does, has
 * no resolved references until it calls ResolveReferences itself.
 */
namespace Festival.Game.DataTables;

/// <summary>All static data of the game. The files are read in the order in which the tables stand here.</summary>
public sealed class Tables(TableFiles files)
{
    /// <summary>
    /// Moving a property changes the order of reading and the order of All, but not what the
    /// references find, since they are resolved after the last table. A new table needs a row class
    /// of its own: TableFiles keeps one table per row type, and its Add throws on a second.
    /// </summary>
    public Table<int, ActivityInfo> TbActivityInfo { get; } = new(files);
    public Table<int, ActivityTaskLibrary> TbActivityTaskLibrary { get; } = new(files);
    public Table<int, ActivityShopInfo> TbActivityShopInfo { get; } = new(files);
    public Table<int, BattlePassData> TbBattlePass { get; } = new(files);
    public Table<int, BattlePassConfigData> TbBattlePassConfig { get; } = new(files);
    public Table<int, BattlePassStarDropData> TbBattlePassStarDropConfig { get; } = new(files);
    public Table<int, BattlePassStarDevZoneData> TbBattlePassStarDevZoneConfig { get; } = new(files);
    /// <summary>
    /// The key is an enum here, while Find below hands over every key as an int, whatever the
    /// table's key type.
    /// </summary>
    public Table<CommonBuffType, BuffTypeData> TbBuffType { get; } = new(files);
    public Table<int, CDKeyRedeemItemInfo> TbCDKeyRedeemItem { get; } = new(files);
    public Table<int, ChapterData> TbChapter { get; } = new(files);
    public Table<int, ChapterTaskData> TbChapterTask { get; } = new(files);
    public Table<int, ChapterDailyTaskData> TbChapterDailyTask { get; } = new(files);
    public Table<int, ChapterAdsTaskInfo> TbChapterAdsTask { get; } = new(files);
    public Table<int, FullScreenPopupData> TbFullScreenPopup { get; } = new(files);
    public Table<int, GachaPoolInfo> TbGachaPool { get; } = new(files);
    public Table<int, GachaSlotInfo> TbGachaSlot { get; } = new(files);
    public Table<int, GachaRewardItemInfo> TbGachaRewardItem { get; } = new(files);
    public Table<MusicianQualityType, GachaExtraRewardInfo> TbGachaExtraReward { get; } = new(files);
    public Table<MusicianQualityType, GachaDuplicateRefundInfo> TbGachaDuplicateRefund { get; } = new(files);
    public Table<int, GachaPhaseRewardData> TbGachaPhaseReward { get; } = new(files);
    public Table<int, LevelDataInfo> TbLevels { get; } = new(files);
    public Table<int, GuideData> TbGuideData { get; } = new(files);
    public Table<int, LadderGiftRewardData> TbLadderGiftReward { get; } = new(files);
    public Table<int, LadderGiftPhaseRewardData> TbLadderGiftPhaseReward { get; } = new(files);
    public Table<int, PuzzlePieceInfo> TbMusicCollectionPuzzlePiece { get; } = new(files);
    public Table<MusicCollectionPuzzlePieceQualityType, PuzzlePieceQualityInfo> TbMusicCollectionPuzzlePieceQuality { get; } = new(files);
    public Table<int, MusicCollectionBlindBoxInfo> TbMusicCollectionBlindBox { get; } = new(files);
    public Table<int, PuzzleInfo> TbMusicCollectionPuzzle { get; } = new(files);
    public Table<int, PuzzleGroupInfo> TbMusicCollectionPuzzleGroup { get; } = new(files);
    public Table<MusicianQualityType, MusicianQualityData> TbMusicianQuality { get; } = new(files);
    public Table<int, MusicianInfoData> TbMusicianInfo { get; } = new(files);
    public Table<int, MusicianActorData> TbMusicianActor { get; } = new(files);
    public Table<int, MusicianPromoteData> TbMusicianPromote { get; } = new(files);
    public Table<MusicianQualityType, MusicianRankUpData> TbMusicianRankUp { get; } = new(files);
    public Table<int, MusicianSkinData> TbMusicianSkin { get; } = new(files);
    public Table<int, MusicianBackStoryData> TbMusicianBackStory { get; } = new(files);
    public Table<int, OnlineDurationFreeRewardData> TbOnlineDurationFreeReward { get; } = new(files);
    public Table<int, OnlineDurationAdRewardData> TbOnlineDurationAdReward { get; } = new(files);
    public Table<int, OnlineDurationPaidRewardData> TbOnlineDurationPaidReward { get; } = new(files);
    public Table<int, GameLevelQuestData> TbGameLevelQuest { get; } = new(files);
    public Table<int, GameLevelAdsQuestData> TbGameLevelAdsQuest { get; } = new(files);
    public Table<int, RankRewardInfo> TbRankReward { get; } = new(files);
    public Table<int, RankPhaseRewardInfo> TbRankPhaseReward { get; } = new(files);
    public Table<int, RankInitInfo> TbRankInit { get; } = new(files);
    public Table<int, RankVolatilityInfo> TbRankVolatility { get; } = new(files);
    public Table<int, GameLevelReliveOrderSlotData> TbGameLevelReliveOrderSlot { get; } = new(files);
    public Table<int, GameLevelReliveOrderData> TbGameLevelReliveOrder { get; } = new(files);
    public Table<int, OrderGroupRuleInfo> TbOrderGroupRule { get; } = new(files);
    public Table<int, FixedOrderData> TbFixedOrderRule { get; } = new(files);
    public Table<CommonRewardType, RewardTypeData> TbRewardType { get; } = new(files);
    public Table<int, SevenDaySignInRewardData> TbSevenDaySignInReward { get; } = new(files);
    public Table<int, SevenDaySignInLoopRewardData> TbSevenDaySignInLoopReward { get; } = new(files);
    public Table<IAPId, IapData> TbIap { get; } = new(files);
    public Table<int, GiftPackData> TbGiftPack { get; } = new(files);
    public Table<int, ShopGiftPackConfigData> TbShopGiftPackConfig { get; } = new(files);
    public Table<int, ShopAssistantData> TbShopAssistant { get; } = new(files);
    public Table<GachaBoxType, GachaBoxPoolData> TbGachaBoxPool { get; } = new(files);
    public Table<int, GachaBoxConfigData> TbGachaBoxConfig { get; } = new(files);
    public Table<MusicianQualityType, ShopwindowConfigData> TbShopwindowConfig { get; } = new(files);
    public Table<int, ShopWindowMusicianFragmentData> TbShopWindowMusicianFragment { get; } = new(files);
    public Table<int, ShopCashConfigData> TbShopCashConfig { get; } = new(files);
    public Table<ShopPagePaneId, ShopTipsData> TbShopTips { get; } = new(files);
    public Table<int, GrowthFundData> TbGrowthFund { get; } = new(files);
    public Table<int, GrowthFundConfigData> TbGrowthFundConfig { get; } = new(files);
    public Table<int, WeeklyPackData> TbWeeklyPack { get; } = new(files);
    public Table<int, WorldTourFundData> TbWorldTourFund { get; } = new(files);
    public Table<int, WorldTourFundConfigData> TbWorldTourFundConfig { get; } = new(files);
    public Table<MusicianQualityType, MusicianClipExchangeConfigData> TMusicianClipExchangeConfig { get; } = new(files);
    public Table<MusicianQualityType, OldGachaExtraRewardInfoData> TbOldGachaExtraRewardInfo { get; } = new(files);
    public Table<int, CrowdActorInfo> TbCrowdActor { get; } = new(files);
    public Table<int, DevZoneInfo> TbDevZone { get; } = new(files);
    public Table<int, DevZoneUpgradeInfo> TbDevZoneUpgrade { get; } = new(files);
    public Table<int, StageInfoData> TbStageInfo { get; } = new(files);
    public Table<int, FacilityInfo> TbFacility { get; } = new(files);
    public Table<int, FacilityUpgradeInfo> TbFacilityUpgrade { get; } = new(files);
    public Table<int, TheVocalThemeInfo> TbTheVocalTheme { get; } = new(files);
    /// <summary>
    /// BelongedThemeId holds a key of TbTheVocalTheme, so several stages can share one theme.
    /// </summary>
    public Table<int, TheVocalStageInfo> TbTheVocalStage { get; } = new(files);
    public Table<int, TheVocalMiniGameSlotDefaultSequenceInfo> TbTheVocalMiniGameSlotDefaultSequence { get; } = new(files);
    /// <summary>
    /// PerkEffect has an abstract type, so in a row the id of the effect's class stands before the
    /// effect's own fields; VariantCodec picks the class by it.
    /// </summary>
    public Table<int, TheVocalMiniGamePerkInfo> TbTheVocalMiniGamePerk { get; } = new(files);
    public Table<int, TheVocalChatInfo> TbTheVocalChat { get; } = new(files);
    /// <summary>
    /// PreTaskId points back into this same table, and may be null. A row can name one that stands
    /// after it, because the lookup waits until the whole table is read.
    /// </summary>
    public Table<int, TheVocalTaskInfo> TbTheVocalTask { get; } = new(files);
    public Table<int, TTheVocalShopInfo> TbTheVocalShop { get; } = new(files);
    public Table<int, TheVocalRankRewardInfo> TbTheVocalRankReward { get; } = new(files);
    public Table<int, TheVocalRandomNameInfo> TbTheVocalRandomName { get; } = new(files);
    public Table<int, TheVocalRankInitInfo> TbTheVocalRankInit { get; } = new(files);
    public Table<int, TheVocalRankVolatilityInfo> TbTheVocalRankVolatility { get; } = new(files);
    /// <summary>
    /// As with the talent show's tasks, PreTaskId is a nullable key into this table itself.
    /// </summary>
    public Table<int, TurntableTaskInfo> TbTurntableTask { get; } = new(files);
    public Table<int, TurntableWheelRewardInfo> TbTurntableWheelReward { get; } = new(files);
    /// <summary>
    /// GroupId is this table's link to TbTurntableWheelReward: a row belongs to the wheel with the
    /// same GroupId.
    /// </summary>
    public Table<int, TurntableGuaranteesInfo> TbTurntableGuarantees { get; } = new(files);
    /// <summary>
    /// This row class and the next add no fields to TrackRewardInfo. They must still be two
    /// classes, because the row type is what tells the two tables apart in TableFiles.
    /// </summary>
    public Table<int, TurntableTaskProcessRewardInfo> TbTurntableTaskProcessReward { get; } = new(files);
    public Table<int, TurntableProcessRewardInfo> TbTurntableProcessReward { get; } = new(files);
    public Table<int, WorldTourMapData> TbWorldTourMap { get; } = new(files);
    public Table<int, WorldTourAreaData> TbWorldTourArea { get; } = new(files);
    /// <summary>
    /// LeveConditions is a list of an abstract type, so each condition in it carries its own class
    /// id, and one list can mix different conditions.
    /// </summary>
    public Table<int, WorldTourAgencyLevelData> TbWorldTourAgencyLevel { get; } = new(files);
    public Table<int, WorldTourAreaRewardData> TbWorldTourAreaReward { get; } = new(files);
    /// <summary>
    /// In this table and the next two, BelongedAreaId is a key of TbWorldTourAgencyLevel and not of
    /// TbWorldTourArea, in spite of its name. The attribute on the field decides, so a change to
    /// the agency levels' ids must be followed in all three.
    /// </summary>
    public Table<int, WorldTourAction_Show> TbWorldTourShowAction { get; } = new(files);
    public Table<int, WorldTourAction_AdShow> TbWorldTourAdShowAction { get; } = new(files);
    /// <summary>
    /// ContentList holds keys of the table that is read just after this one. At this point those
    /// records do not exist yet, which is why references cannot be resolved while the rows are
    /// being read.
    /// </summary>
    public Table<int, WorldTourAction_Drama> TbWorldTourDramaAction { get; } = new(files);
    public Table<int, WorldTourDramaDialogContent> TbWorldTourDramaDialogContent { get; } = new(files);
    public Table<int, ExCashData> TbExCash { get; } = new(files);

    /// <summary>
    /// The list behind TableFiles itself and not a copy, in the order in which the tables
    /// registered.
    /// </summary>
    public IReadOnlyList<Table> All => files.Tables;

    /// <summary>Reads every table, then leads every reference to its record. One that leads nowhere stays null.</summary>
    public static Tables Load(Func<string, TableDataReader> open)
    {
        // If a file cannot be opened or read, the exception leaves from here, and the caller gets
        // no half-filled set.
        var tables = new Tables(new TableFiles(open));
        // Must come after the constructor has returned: an earlier lookup could ask for a table
        // that is not registered yet.
        tables.ResolveReferences();
        return tables;
    }

    /// <summary>A set without a single row, to be filled.</summary>
    public static Tables Empty() => new(new TableFiles(_ => new TableDataReader([0])));

    /// <summary>
    /// Public, so that a set filled by hand can have its references resolved as well.
    /// </summary>
    public void ResolveReferences()
    {
        // Each table gets this whole set, since its rows may point into other tables.
        foreach (var table in All)
            table.ResolveReferences(this);
    }

    /// <summary>
    /// An unknown key gives null, which leaves the reference empty. A row type without a table is a
    /// different matter: the dictionary lookup in TableOf throws a KeyNotFoundException, so a KeyOf
    /// attribute must name the row class of a table above.
    /// </summary>
    internal TableBean? Find(Type rowType, int key) => files.TableOf(rowType).Find(key);
}

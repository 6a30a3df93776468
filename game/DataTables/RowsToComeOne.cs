namespace Festival.Game.DataTables;

public sealed class ActivityInfo : TableBean { public int Id; }
public sealed class ActivityTaskLibrary : TableBean { public int ActivityId; }
public sealed class ActivityShopInfo : TableBean { public int ActivityId; }
public sealed class BattlePassData : TableBean { public int Id; }
public sealed class BattlePassConfigData : TableBean { public int Id; }
public sealed class BattlePassStarDropData : TableBean { public int Id; }
public sealed class BattlePassStarDevZoneData : TableBean { public int Id; }
public sealed class BuffTypeData : TableBean { public int Id; public CommonBuffType BuffType; }
public sealed class CDKeyRedeemItemInfo : TableBean { public int Id; }
public sealed class ChapterData : TableBean { public int Id; }
public sealed class ChapterTaskData : TableBean { public int QuestId; }
public sealed class ChapterDailyTaskData : TableBean { public int Id; }
public sealed class ChapterAdsTaskInfo : TableBean { public int LevelId; }
public sealed class FullScreenPopupData : TableBean { public int Id; }
public sealed class GachaPoolInfo : TableBean { public int Id; }
public sealed class GachaSlotInfo : TableBean { public int Id; }
public sealed class GachaRewardItemInfo : TableBean { public int Id; }
public sealed class GachaExtraRewardInfo : TableBean { public int Id; public MusicianQualityType MusicianQuality; }
public sealed class GachaDuplicateRefundInfo : TableBean { public int Id; public MusicianQualityType MusicianQuality; }
public sealed class GachaPhaseRewardData : TableBean { public int GroupId; }
public sealed class LevelDataInfo : TableBean { public int Id; }
public sealed class GuideData : TableBean { public int Id; }
public sealed class LadderGiftRewardData : TableBean { public int GroupId; }
public sealed class LadderGiftPhaseRewardData : TableBean { public int GroupId; }
public sealed class MusicCollectionBlindBoxInfo : TableBean { public int Id; }
public sealed class MusicianQualityData : TableBean { public int Id; public MusicianQualityType QualityType; }
public sealed class MusicianInfoData : TableBean { public int Id; }
public sealed class MusicianActorData : TableBean { public int Id; }
public sealed class MusicianPromoteData : TableBean { public int Id; }
public sealed class MusicianRankUpData : TableBean { public int Id; public MusicianQualityType QualityType; }
public sealed class MusicianSkinData : TableBean { public int Id; }
public sealed class MusicianBackStoryData : TableBean { public int Id; }
public sealed class OnlineDurationFreeRewardData : TableBean { public int Id; }
public sealed class OnlineDurationAdRewardData : TableBean { public int Id; }
public sealed class OnlineDurationPaidRewardData : TableBean { public int Id; }
public sealed class GameLevelQuestData : TableBean { public int LevelId; }
public sealed class GameLevelAdsQuestData : TableBean { public int LevelId; }
public sealed class GameLevelReliveOrderSlotData : TableBean { public int LevelId; }
public sealed class GameLevelReliveOrderData : TableBean { public int LevelId; }
public sealed class FixedOrderData : TableBean { public int LevelId; }
public sealed class IapData : TableBean { public int Id; public IAPId IapId; }
public sealed class GiftPackData : TableBean { public int Id; }
public sealed class GachaBoxPoolData : TableBean { public int Id; public GachaBoxType GachaBoxType; }
public sealed class GachaBoxConfigData : TableBean { public int Id; }
public sealed class GrowthFundData : TableBean { public int Id; }
public sealed class GrowthFundConfigData : TableBean { public int Id; }
public sealed class MusicianClipExchangeConfigData : TableBean { public MusicianQualityType Id; }
public sealed class OldGachaExtraRewardInfoData : TableBean { public int Id; public MusicianQualityType MusicianQuality; }
public sealed class CrowdActorInfo : TableBean { public int Id; }
public sealed class DevZoneInfo : TableBean { public int Id; }
public sealed class DevZoneUpgradeInfo : TableBean { public int Id; }
public sealed class FacilityInfo : TableBean { public int Id; }
public sealed class FacilityUpgradeInfo : TableBean { public int Id; }
public sealed class ExCashData : TableBean { public int Id; }

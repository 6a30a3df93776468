namespace Festival.Game.DataTables;

// Write the record in a file of its own and delete its line here.
public sealed class PuzzlePieceInfo : TableBean { public int Id; }
public sealed class PuzzlePieceQualityInfo : TableBean { public int Id; public MusicCollectionPuzzlePieceQualityType Quality; }
public sealed class PuzzleInfo : TableBean { public int Id; }
public sealed class PuzzleGroupInfo : TableBean { public int Id; }
public sealed class RankRewardInfo : TableBean { public int Id; }
public sealed class RankPhaseRewardInfo : TableBean { public int Id; }
public sealed class RankInitInfo : TableBean { public int Id; }
public sealed class RankVolatilityInfo : TableBean { public int Id; }
public sealed class OrderGroupRuleInfo : TableBean { public int GroupRuleId; }
public sealed class RewardTypeData : TableBean { public int Id; public CommonRewardType Type; }
public sealed class SevenDaySignInRewardData : TableBean { public int Id; }
public sealed class SevenDaySignInLoopRewardData : TableBean { public int Id; }
public sealed class ShopGiftPackConfigData : TableBean { public int Id; }
public sealed class ShopAssistantData : TableBean { public int Id; }
public sealed class ShopwindowConfigData : TableBean { public int Id; public MusicianQualityType MusicianQualityType; }
public sealed class ShopWindowMusicianFragmentData : TableBean { public int Id; }
public sealed class ShopCashConfigData : TableBean { public int Id; }
public sealed class ShopTipsData : TableBean { public int Id; public ShopPagePaneId ShopPagePane; }
public sealed class WeeklyPackData : TableBean { public int Id; }
public sealed class WorldTourFundData : TableBean { public int Id; }
public sealed class WorldTourFundConfigData : TableBean { public int Id; }
public sealed class StageInfoData : TableBean { public int Id; }
public sealed class TheVocalThemeInfo : TableBean { public int Id; }
public sealed class TheVocalStageInfo : TableBean { public int Id; }
public sealed class TheVocalMiniGameSlotDefaultSequenceInfo : TableBean { public int Id; }
public sealed class TheVocalMiniGamePerkInfo : TableBean { public int Id; }
public sealed class TheVocalChatInfo : TableBean { public int Id; }
public sealed class TheVocalTaskInfo : TableBean { public int Id; }
public sealed class TTheVocalShopInfo : TableBean { public int GroupId; }
public sealed class TheVocalRankRewardInfo : TableBean { public int Id; }
public sealed class TheVocalRandomNameInfo : TableBean { public int Id; }
public sealed class TheVocalRankInitInfo : TableBean { public int Id; }
public sealed class TheVocalRankVolatilityInfo : TableBean { public int Id; }
public sealed class TurntableTaskInfo : TableBean { public int Id; }
public sealed class TurntableWheelRewardInfo : TableBean { public int GroupId; }
public sealed class TurntableGuaranteesInfo : TableBean { public int GroupId; }
public sealed class TurntableTaskProcessRewardInfo : TableBean { public int Id; }
public sealed class TurntableProcessRewardInfo : TableBean { public int Id; }
public sealed class WorldTourMapData : TableBean { public int Id; }
public sealed class WorldTourAreaData : TableBean { public int Id; }
public sealed class WorldTourAgencyLevelData : TableBean { public int Id; }
public sealed class WorldTourAreaRewardData : TableBean { public int Id; }
public sealed class WorldTourAction_Show : TableBean { public int Id; }
public sealed class WorldTourAction_AdShow : TableBean { public int Id; }
public sealed class WorldTourAction_Drama : TableBean { public int Id; }
public sealed class WorldTourDramaDialogContent : TableBean { public int Id; }

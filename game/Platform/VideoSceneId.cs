namespace Festival.Game.Platform;

/// <summary>Every offer that is paid by watching an advert.</summary>
public enum VideoSceneId
{
    ParseError, ExCash, QuickPass, ExCustomer, FreeGachaBox, RefreshShopwindow, BoostProfit, DevZoneBuildPage_Accelerate,
    OfflineEarningsPage_DoubleIncome, ReliveOrder_AdsOrderDeliver, ReliveOrder_AdsRefreshOrder, Quest_ExtraReward, FreeGachaBoxAgain,
    AutoCollectStar, WorldTourShowActionExtraReward, SevenDaySignInWatchAdReward, LikesAutoCollect, LikesCollectSpeedUp,
    OnlineDurationWatchAdReward, InShopExtraCash, LikesCollectAtOnce, WorldTourAdShowAction, TheVocalMiniGamePerk,
    MusicCollectionAdBlindBox, TurntableAdTask, TurntableAdGetTicket, ChapterDailyTaskAd, ShowTicketAd, LadderGiftAds,
    normal_Gacha, middle_Gacha, high_Gacha, Gacha_Add, TourRefreshAd, WorldTourSkipAds,
}

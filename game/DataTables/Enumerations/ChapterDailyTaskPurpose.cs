namespace Festival.Game.DataTables;

/// <summary>What a daily task counts: a Deed of the same name.</summary>
public enum ChapterDailyTaskPurpose
{
    LoginGame = 1,
    WatchAds,
    OpenGachaBox,
    CostDiamonds,
    UpgradeFacility,
    FinishWorldTour,
    GainMusician,
    PurchaseCount,
    MusicianLevelUp,
    OrderFinishedCount,
    MainQuestFinishCount,
    JoinTheVocalAction,
    OnlineTimeCount,
}

namespace Festival.Game.DataTables;

/// <summary>What a task of the talent show counts: a Deed of the same name.</summary>
public enum TheVocalTaskPurpose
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
    RankUpSinger,
    JoinTheVocalAction,
    Applaud,
}

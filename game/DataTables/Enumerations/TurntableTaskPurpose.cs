namespace Festival.Game.DataTables;

/// <summary>What a task of the lucky wheel counts: a Deed of the same name.</summary>
public enum TurntableTaskPurpose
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
    SellSnack,
    SpinWheel,
}

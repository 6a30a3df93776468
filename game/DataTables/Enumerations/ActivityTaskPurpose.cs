namespace Festival.Game.DataTables;

/// <summary>What a task of the village fair counts: a Deed of the same name.</summary>
public enum ActivityTaskPurpose
{
    LoginGame = 1,
    WatchAds,
    OpenGachaBox,
    CostDiamonds,
    UpgradeFacility,
    FinishWorldTour,
    GainMusician,
    PurchaseCount,
    JoinTheVocalAction,
    CustomerNumberInStageReach,
    MainQuestFinishCount,
    CustomerNumberInSquareReach,
    GiveRide,
    SellSouvenir,
}

namespace Festival.Game.Progression;

/// <summary>
/// What happens all over the game and tasks may count. Every list of tasks has purposes of its own, which mostly bear
/// the same names: <see cref="Deeds.Of"/>.
/// </summary>
public enum Deed
{
    WatchAds,
    OpenGachaBox,
    CostDiamonds,

    /// <summary>An area or a facility has gained a level.</summary>
    UpgradeFacility,
    FinishWorldTour,

    /// <summary>Also somebody who was there already. The subject is the quality.</summary>
    GainMusician,
    PurchaseCount,
    MusicianLevelUp,
    RankUpSinger,
    OrderFinishedCount,
    MainQuestFinishCount,
    JoinTheVocalAction,

    /// <summary>A second of play.</summary>
    OnlineTimeCount,

    /// <summary>The audience of a show. The subject is the stage.</summary>
    CustomerNumberInStageReach,

    /// <summary>Somebody has arrived at an area or facility.</summary>
    CustomerNumberInSquareReach,
    CheckTicketCustomerNumberReach,

    /// <summary>Somebody has eaten or drunk something.</summary>
    SellSnack,
    GiveRide,
    SellSouvenir,

    /// <summary>A clap for one's own musicians on the Wobbly Stage.</summary>
    Applaud,
    SpinWheel,
    GetDV,
    AccumulativeCashIncome,

    /// <summary>A fan fence has been emptied, however many likes there were.</summary>
    CollectLikes,
}

/// <summary>Something that tasks may count has been done.</summary>
/// <param name="Subject">Whom or what it was done to, where the deed says so.</param>
public readonly record struct DeedEvent(Deed Deed, long Amount = 1, int Subject = 0);

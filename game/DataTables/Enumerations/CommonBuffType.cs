namespace Festival.Game.DataTables;

/// <summary>What a shop assistant or a pack makes better everywhere.</summary>
public enum CommonBuffType
{
    None,
    OfflineMaxTime,
    OfflineProfit,
    AllProfit,
    ShowScheduleProfit,
    DVMaxStack,
    DVCostDiscount,
    OrderProfit,
    LikesCollectSpeedBonus,
    AutoCollectLikes,
    RankPoints,
}

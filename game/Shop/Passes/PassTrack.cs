namespace Festival.Game.Shop;

/// <summary>The ribbons of a season pass.</summary>
public enum PassTrack { Free, Premium, Luxury }

/// <summary>One line of a season pass, by ribbon.</summary>
public static class PassRow
{
    public static CommonRewardData RewardOf(this BattlePassData row, PassTrack track) => track switch
    {
        PassTrack.Free => row.FreeReward,
        PassTrack.Premium => row.PremiumReward,
        _ => row.LuxuryReward,
    };
}

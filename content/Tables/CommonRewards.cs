using Festival.Game.DataTables;

namespace Festival.Content;

/// <summary>Rewards by their kind, for use with the names of <see cref="CommonRewardType"/>.</summary>
internal static class CommonRewards
{
    /// <summary>Cash counts minutes of income.</summary>
    public static CommonRewardData Pay(CommonRewardType type, int value) => new() { RewardType = type, Value = value };
}

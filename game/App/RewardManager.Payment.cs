using System.Collections.Frozen;

namespace Festival.Game;

// The one way in which the game pays: granted, saved and on its way to its counter in one call.
public sealed partial class RewardManager
{
    private static readonly FrozenDictionary<CommonRewardType, FlyEffectsType> Flights = new Dictionary<CommonRewardType, FlyEffectsType>
    {
        [CommonRewardType.Cash] = FlyEffectsType.Cash,
        [CommonRewardType.CashFixed] = FlyEffectsType.Cash,
        [CommonRewardType.Diamond] = FlyEffectsType.Diamond,
        [CommonRewardType.Gold] = FlyEffectsType.Gold,
        [CommonRewardType.Album] = FlyEffectsType.Album,
        [CommonRewardType.Like] = FlyEffectsType.Likes,
        [CommonRewardType.LikeRealMinutes] = FlyEffectsType.Likes,
        [CommonRewardType.AdTicket] = FlyEffectsType.AdTicket,
        [CommonRewardType.GachaKeyB] = FlyEffectsType.KeyB,
        [CommonRewardType.GachaKeyA] = FlyEffectsType.KeyA,
        [CommonRewardType.GachaKeyS] = FlyEffectsType.KeyS,
        [CommonRewardType.NormalDv] = FlyEffectsType.NormalDV,
        [CommonRewardType.AdvancedDv] = FlyEffectsType.AdvancedDV,
        [CommonRewardType.MusicianFragmentC] = FlyEffectsType.MusicianFragmentC,
        [CommonRewardType.MusicianFragmentB] = FlyEffectsType.MusicianFragmentB,
        [CommonRewardType.MusicianFragmentA] = FlyEffectsType.MusicianFragmentA,
        [CommonRewardType.MusicianFragmentS] = FlyEffectsType.MusicianFragmentS,
        [CommonRewardType.ShowTicket] = FlyEffectsType.ShowTicket,
        [CommonRewardType.RaffleTicket] = FlyEffectsType.RaffleTickets,
        [CommonRewardType.Tape] = FlyEffectsType.Tape,
        [CommonRewardType.Starlight] = FlyEffectsType.Starlight,
        [CommonRewardType.HighStarlight] = FlyEffectsType.HighStarlight,
    }.ToFrozenDictionary();

    /// <summary>Grants rewards in one save and lets them fly from where they were earned.</summary>
    /// <param name="from">Without it nothing flies, and the counters change at once.</param>
    /// <returns>What was really gained, in the order of the rewards.</returns>
    public static List<RewardResult> Pay(ETransactionName reason, IEnumerable<CommonRewardData> rewards, SceneObject? from = null)
    {
        var results = new List<RewardResult>();
        using (new RecordTransaction(reason))
            App.Instance.RewardManager.ApplyRewards([.. rewards], results.AddRange, needMessage: from == null);
        if (from != null)
            Fly(results, from);
        return results;
    }

    public static RewardResult Pay(ETransactionName reason, CommonRewardType type, int value, SceneObject? from = null) =>
        Pay(reason, [new CommonRewardData { RewardType = type, Value = value }], from)[0];

    private static void Fly(List<RewardResult> results, SceneObject from)
    {
        foreach (var kind in results.Where(static result => Flights.ContainsKey(result.rewardType)).GroupBy(static result => Flights[result.rewardType]))
            App.Instance.FlyItemHelper.FlyItem(kind.Key, from, gain: kind.Sum(static result => (long)result.resultValue));
    }
}

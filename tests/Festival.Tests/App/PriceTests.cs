namespace Festival.Tests;

public sealed class PriceTests
{
    private const int Amount = 7;

    /// <summary>Every kind of price, by the reward that brings what it takes.</summary>
    private static readonly Dictionary<CommonRewardType, CostInfo> Prices = new()
    {
        [CommonRewardType.CashFixed] = new CostInfo_Cash { Value = Amount },
        [CommonRewardType.Gold] = new CostInfo_Gold { Value = Amount },
        [CommonRewardType.Diamond] = new CostInfo_Diamond { Value = Amount },
        [CommonRewardType.Album] = new CostInfo_Album { Value = Amount },
        [CommonRewardType.Like] = new CostInfo_Like { Value = Amount },
        [CommonRewardType.Starlight] = new CostInfo_Starlight { Value = Amount },
        [CommonRewardType.HighStarlight] = new CostInfo_HighStarlight { Value = Amount },
        [CommonRewardType.NormalDv] = new CostInfo_NormalDv { Count = Amount },
        [CommonRewardType.AdvancedDv] = new CostInfo_AdvancedDv { Count = Amount },
        [CommonRewardType.MusicianFragmentB] = new CostInfo_MusicianFragmentQuality1 { Count = Amount },
        [CommonRewardType.MusicianFragmentA] = new CostInfo_MusicianFragmentQuality2 { Count = Amount },
        [CommonRewardType.MusicianFragmentS] = new CostInfo_MusicianFragmentQuality3 { Count = Amount },
    };

    [Fact]
    public void Every_reward_fills_its_own_purse_and_every_price_empties_only_that()
    {
        using var game = GameHost.Start(new GameOptions
        {
            Tune = static () =>
            {
                var start = AccountConfig.Instance;
                start.InitialGolds = start.InitialDiamonds = start.InitialAlbum = start.InitialLike = 0;
                SimConfig.GetLevelConfig(1)!.InitialCash = 0;
            },
        });
        var full = new HashSet<CommonRewardType>();
        foreach (var purse in Prices.Keys)
        {
            RewardManager.Pay(ETransactionName.Debug, purse, Amount);
            full.Add(purse);
            Assert.Equal(full, Affordable());
        }
        foreach (var (purse, price) in Prices)
        {
            Assert.True(CostUtility.Cost([price]));
            full.Remove(purse);
            Assert.Equal(full, Affordable());
        }
    }

    private static HashSet<CommonRewardType> Affordable() => [.. Prices.Where(static price => CostUtility.Check(price.Value)).Select(static price => price.Key)];
}

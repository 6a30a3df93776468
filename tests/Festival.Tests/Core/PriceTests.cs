namespace Festival.Tests.Core;

public sealed class PriceTests
{
    [Fact]
    public void A_reward_fills_one_purse_and_its_price_empties_that_one_only()
    {
        (CommonRewardType Reward, CostInfo Price)[] purses =
        [
            (CommonRewardType.CashFixed, new CostInfo_Cash { Value = 7 }), (CommonRewardType.Gold, new CostInfo_Gold { Value = 7 }),
            (CommonRewardType.Diamond, new CostInfo_Diamond { Value = 7 }), (CommonRewardType.Album, new CostInfo_Album { Value = 7 }),
            (CommonRewardType.Like, new CostInfo_Like { Value = 7 }), (CommonRewardType.Starlight, new CostInfo_Starlight { Value = 7 }),
            (CommonRewardType.HighStarlight, new CostInfo_HighStarlight { Value = 7 }), (CommonRewardType.NormalDv, new CostInfo_NormalDv { Count = 7 }),
            (CommonRewardType.AdvancedDv, new CostInfo_AdvancedDv { Count = 7 }),
            (CommonRewardType.MusicianFragmentB, new CostInfo_MusicianFragmentQuality1 { Count = 7 }),
            (CommonRewardType.MusicianFragmentA, new CostInfo_MusicianFragmentQuality2 { Count = 7 }),
            (CommonRewardType.MusicianFragmentS, new CostInfo_MusicianFragmentQuality3 { Count = 7 }),
        ];
        using var game = GameHost.Start(new() { Tune = StartPoor });
        foreach (var (reward, price) in purses)
        {
            RewardManager.Pay(ETransactionName.Debug, reward, 7);
            Assert.Equal([reward], Affordable());
            CostUtility.Cost(price);
            Assert.Empty(Affordable());
        }

        IEnumerable<CommonRewardType> Affordable() => purses.Where(static purse => CostUtility.Check(purse.Price)).Select(static purse => purse.Reward);
    }

    private static void StartPoor()
    {
        var start = AccountConfig.Instance;
        (start.InitialGolds, start.InitialDiamonds, start.InitialAlbum, start.InitialLike, SimConfig.GetLevelConfig(1)!.InitialCash) = (0, 0, 0, 0, 0);
    }
}

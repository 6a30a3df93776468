using Festival.Game.DataTables;
using static Festival.Content.CommonRewards;
using static Festival.Game.DataTables.CommonRewardType;

namespace Festival.Content;

/// <summary>Rewards along a map's score, and the seven days of the weekly pack.</summary>
internal sealed class FundRows : TableRows
{
    private const int Steps = 12;

    protected override void Fill()
    {
        // The growth fund opens with player level 145, which on the first map is its score.
        GrowthFund(map: 1, from: 150, step: 15);
        GrowthFund(map: 2, from: 60, step: 27);
        GrowthFund(map: 3, from: 60, step: 33);

        // The tour fund opens with player level 420, long after the first map is finished.
        TourFund(map: 1, from: 200, step: 10);
        TourFund(map: 2, from: 180, step: 16);
        TourFund(map: 3, from: 90, step: 30);

        Day(1, Pay(Diamond, 5), Pay(Gold, 5));
        Day(2, Pay(Album, 10));
        Day(3, Pay(Gold, 10));
        Day(4, Pay(Diamond, 5), Pay(Album, 5));
        Day(5, Pay(CommonRewardType.Cash, 5));
        Day(6, Pay(Gold, 10));
        Day(7, Pay(GachaKeyB, 1), Pay(Album, 10));
    }

    private void GrowthFund(int map, int from, int step)
    {
        int[] free = [.. Pays(1, 3)], luxury = [.. Pays(2, 8)];
        Add(Tables.TbGrowthFundConfig, new()
        {
            Id = map,
            BaseIapId = IAPId.GrowthFund,
            AdvancedIapId = IAPId.LuxuryFund,
            BaseDiamondValue = free.Sum(),
            AdvancedDiamondValue = luxury.Sum(),
            MainPageUnlockRank = from - step / 3,
        });
        for (int i = 0; i < Steps; i++)
            Add(Tables.TbGrowthFund, new() { Id = 100 * map + i + 1, MapId = map, Rank = from + i * step, BaseReward = Pay(Diamond, free[i]), AdvancedReward = Pay(Diamond, luxury[i]) });
    }

    private void TourFund(int map, int from, int step)
    {
        int[] free = [.. Pays(8, 20)], luxury = [.. Pays(1, 7)];
        Add(Tables.TbWorldTourFundConfig, new()
        {
            Id = map,
            BaseIapId = IAPId.WorldTourFund,
            AdvancedIapId = IAPId.AdvancedWorldTourFund,
            BaseDiamondValue = free.Sum() / 10, // Ten gold are worth about a diamond.
            AdvancedDiamondValue = luxury.Sum(),
            MainPageUnlockRank = from - step / 3,
        });
        for (int i = 0; i < Steps; i++)
            Add(Tables.TbWorldTourFund, new() { Id = 100 * map + i + 1, MapId = map, Rank = from + i * step, BaseReward = Pay(Gold, free[i]), AdvancedReward = Pay(Diamond, luxury[i]) });
    }

    /// <summary>Every fifth step is one to look forward to.</summary>
    private static IEnumerable<int> Pays(int usual, int prize) => Enumerable.Range(1, Steps).Select(step => step % 5 == 0 ? prize : usual);

    private void Day(int day, params List<CommonRewardData> rewards) => Add(Tables.TbWeeklyPack, new() { Id = day, Rewards = rewards });
}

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
        const int free = 1, luxury = 3;
        Add(Tables.TbGrowthFundConfig, new()
        {
            Id = map,
            BaseIapId = IAPId.GrowthFund,
            AdvancedIapId = IAPId.LuxuryFund,
            BaseDiamondValue = Steps * free,
            AdvancedDiamondValue = Steps * luxury,
            MainPageUnlockRank = from - step / 3,
        });
        for (int i = 0; i < Steps; i++)
            Add(Tables.TbGrowthFund, new() { Id = 100 * map + i + 1, MapId = map, Rank = from + i * step, BaseReward = Pay(Diamond, free), AdvancedReward = Pay(Diamond, luxury) });
    }

    private void TourFund(int map, int from, int step)
    {
        const int luxury = 2;
        Add(Tables.TbWorldTourFundConfig, new()
        {
            Id = map,
            BaseIapId = IAPId.WorldTourFund,
            AdvancedIapId = IAPId.AdvancedWorldTourFund,
            BaseDiamondValue = Steps, // Ten gold are worth about a diamond.
            AdvancedDiamondValue = Steps * luxury,
            MainPageUnlockRank = from - step / 3,
        });
        for (int i = 0; i < Steps; i++)
            Add(Tables.TbWorldTourFund, new() { Id = 100 * map + i + 1, MapId = map, Rank = from + i * step, BaseReward = Pay(Gold, 10), AdvancedReward = Pay(Diamond, luxury) });
    }

    private void Day(int day, params List<CommonRewardData> rewards) => Add(Tables.TbWeeklyPack, new() { Id = day, Rewards = rewards });
}

using Festival.Game.DataTables;
using static Festival.Content.Rewards;

namespace Festival.Content;

/// <summary>The Village Fair: two of them in turn, each with tasks in its own two currencies and a stall to spend them.</summary>
internal sealed class FairRows : TableRows
{
    protected override void Fill()
    {
        Fair(1);
        Fair(2);
    }

    private void Fair(int id)
    {
        Add(Tables.TbActivityInfo, new()
        {
            Id = id,
            NameIdt = $"Fair_{id}_Name",
            DailyCurrencyNameIdt = $"Fair_{id}_Daily",
            DailyCurrencyIconPath = $"fair{id}Daily",
            ChallengeCurrencyNameIdt = $"Fair_{id}_Challenge",
            ChallengeCurrencyIconPath = $"fair{id}Challenge",
        });
        Add(Tables.TbActivityTaskLibrary, new()
        {
            ActivityId = id,
            TaskList =
            [
                Daily(1, ActivityTaskPurpose.SellSouvenir, 10, null, 100),
                Daily(2, ActivityTaskPurpose.SellSouvenir, 10, 1, 500),
                Daily(3, ActivityTaskPurpose.CustomerNumberInStageReach, 10, null, 500),
                Daily(4, ActivityTaskPurpose.GiveRide, 10, null, 200),
                Daily(5, ActivityTaskPurpose.GiveRide, 10, 4, 800),
                Challenge(11, ActivityTaskPurpose.CustomerNumberInStageReach, 10, null, 40),
                Challenge(12, ActivityTaskPurpose.UpgradeFacility, 15, null, 40),
                Challenge(13, ActivityTaskPurpose.UpgradeFacility, 25, 12, 100),
                Challenge(14, ActivityTaskPurpose.MainQuestFinishCount, 15, null, 3),
                Challenge(15, ActivityTaskPurpose.FinishWorldTour, 20, null, 10),
                Challenge(16, ActivityTaskPurpose.GiveRide, 15, null, 5000),
            ],
        });
        Add(Tables.TbActivityShopInfo, new()
        {
            ActivityId = id,
            ShopItemList =
            [
                Stall(1, daily: 30, Gold(10), 6),
                Stall(2, daily: 40, CashMinutes(3), 5),
                Stall(3, daily: 60, Diamonds(3), 3),
                Stall(4, challenge: 25, goods: KeyB(), times: 2),
                Stall(5, challenge: 50, goods: KeyA(), times: 1),
                // The two come to the fair in person: one from the coast, one from the peaks.
                Stall(6, challenge: 70, goods: new RewardInfo_Musician { MusicianId = id == 1 ? 21 : 29 }, times: 1),
            ],
        });
    }

    private static ActivityTaskInfo Daily(int id, ActivityTaskPurpose purpose, int currency, int? after, params List<int> numbers) =>
        new() { Id = id, TaskType = ActivityTaskType.Daily, TaskPurpose = purpose, IntParameterList = numbers, PreTaskId = after, RewardDailyCurrency = currency, DescIdt = TaskTexts.For($"{purpose}", numbers, isChallenge: false) };

    private static ActivityTaskInfo Challenge(int id, ActivityTaskPurpose purpose, int currency, int? after, params List<int> numbers) =>
        new() { Id = id, TaskType = ActivityTaskType.Challenge, TaskPurpose = purpose, IntParameterList = numbers, PreTaskId = after, RewardChallengeCurrency = currency, DescIdt = TaskTexts.For($"{purpose}", numbers, isChallenge: true) };

    private static ActivityShopItemInfo Stall(int id, int daily, RewardInfo goods, int times) => new() { Id = id, DailyCurrencyCost = daily, Goods = goods, Quantity = times };
    private static ActivityShopItemInfo Stall(int id, int challenge, int times, RewardInfo goods) => new() { Id = id, ChallengeCurrencyCost = challenge, Goods = goods, Quantity = times };
}

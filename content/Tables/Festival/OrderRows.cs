using Festival.Game.DataTables;

namespace Festival.Content;

/// <summary>Bottled Encores: what people ask for who missed a show, and what they give.</summary>
internal sealed class OrderRows : TableRows
{
    private const int Clients = 8;
    private const int FirstOrder = 10;

    /// <summary>What orders are like while the map's score is in a range.</summary>
    private sealed record Band(List<int> Scores, int Mood, int Albums, int Gold, int Cash, int Seconds);

    private static readonly Band[] Bands =
    [
        new([0, 59], 6, 8, 15, 2500, 180),
        new([60, 149], 14, 12, 25, 12000, 420),
        new([150, 249], 30, 18, 35, 100000, 600),
        new([250], 50, 26, 45, 200000, 900),
    ];

    protected override void Fill()
    {
        for (int map = 1; map <= Ids.LastMap; map++)
        {
            Add(Tables.TbGameLevelReliveOrder, new() { LevelId = map, OrderInfoList = Orders(map) });
            Add(Tables.TbGameLevelReliveOrderSlot, new() { LevelId = map, SlotInfoList = Slots() });
            Add(Tables.TbFixedOrderRule, new() { LevelId = map, FixedOrderIdList = [FirstOrder, 12, 13] });
        }
        AddGroup(1, OrderGroupRuleCondition.AllEnough, weight: 50);
        AddGroup(2, OrderGroupRuleCondition.PartEnough, weight: 30);
        AddGroup(3, OrderGroupRuleCondition.AllNotEnough, weight: 20);
    }

    private static List<ReliveOrderInfo> Orders(int map)
    {
        // Only the fixed list hands out the first one: a guide delivers it.
        var orders = new List<ReliveOrderInfo> { Order(FirstOrder, [], 30, 0, 6, 0, new RewardInfo_Album { Value = 10 }) };
        for (int i = 0; i < Bands.Length; i++)
        {
            var band = Bands[i];
            int id = 10 * (i + 1);
            orders.AddRange(
            [
                Order(id + 1, band.Scores, band.Seconds, 40, band.Mood, 0, new RewardInfo_Album { Value = band.Albums }),
                Order(id + 2, band.Scores, band.Seconds, 30, band.Mood, 0, new RewardInfo_Gold { Value = band.Gold }),
                Order(id + 3, band.Scores, band.Seconds, 20, band.Mood * 7 / 10, 0, new RewardInfo_Cash { Value = band.Cash * Growth.Income(map) }),
                Order(id + 4, band.Scores, band.Seconds, 15, band.Mood * 3 / 2, 2, new RewardInfo_Album { Value = 2 * band.Albums }),
                Order(id + 5, band.Scores, band.Seconds, 6, band.Mood * 2, 3, new RewardInfo_GachaKeyB { Value = 1 }),
                Order(id + 6, band.Scores, band.Seconds, 6, band.Mood * 2, 4, new RewardInfo_Diamond { Value = 8 }),
            ]);
        }
        orders.AddRange([RadioOrder(91, new RewardInfo_Album { Value = 15 }), RadioOrder(92, new RewardInfo_Gold { Value = 30 }), RadioOrder(93, new RewardInfo_GachaKeyB { Value = 1 })]);
        return orders;
    }

    private static ReliveOrderInfo Order(int id, List<int> scores, int seconds, int weight, int mood, int goosebumps, RewardInfo reward)
    {
        int client = (id - FirstOrder) % Clients + 1;
        return new()
        {
            OrderId = id,
            OrderType = ReliveOrderType.Normal,
            Costs = goosebumps == 0 ? [new CostInfo_NormalDv { Count = mood }] : [new CostInfo_NormalDv { Count = mood }, new CostInfo_AdvancedDv { Count = goosebumps }],
            Rewards = [reward],
            CompletionTime = seconds,
            Weight = weight,
            SimLevelScoreRange = scores,
            ClientAvatarPath = $"client{client}",
            ClientDialogueIDT = $"Order_Client_{client}",
        };
    }

    /// <summary>Paid by watching an advert.</summary>
    private static ReliveOrderInfo RadioOrder(int id, RewardInfo reward) => new()
    {
        OrderId = id,
        OrderType = ReliveOrderType.Ads,
        Rewards = [reward],
        Weight = 1,
        SimLevelScoreRange = [0],
        ClientAvatarPath = "clientRadio",
        ClientDialogueIDT = $"Order_Line_{id}",
    };

    private static List<ReliveOrderSlotInfo> Slots() =>
    [
        new() { SlotId = 1, SlotType = ReliveOrderType.Ads, UnlockDefault = true },
        new() { SlotId = 2, UnlockDefault = true },
        new() { SlotId = 3, UnlockDefault = true },
        new() { SlotId = 4, UnlockDefault = true },
        new() { SlotId = 5, UnlockCosts = [new CostInfo_Diamond { Value = 100 }] },
        new() { SlotId = 6, UnlockCosts = [new CostInfo_Diamond { Value = 250 }] },
    ];

    private void AddGroup(int id, OrderGroupRuleCondition condition, int weight) => Add(Tables.TbOrderGroupRule, new()
    {
        GroupRuleId = id,
        GroupRuleCondition = condition,
        GroupWeightList = [new() { SucceedOrderRange = [0], Weight = weight }],
    });
}

namespace Festival.Game.Shows;

// Who comes next: mostly somebody whose wish the player can grant.
public sealed partial class ReliveOrderManager
{
    private const int UsualWeight = 1;

    private static List<ReliveOrderInfo> Orders => TableManager.Tables.TbGameLevelReliveOrder.Get(CurrGameLevelId).OrderInfoList;

    /// <param name="except">The one before: nobody comes twice in a row.</param>
    /// <returns>Null when the map has no order of that kind.</returns>
    private ReliveOrderInfo? RollAnOrder(ReliveOrderType type, ReliveOrderInfo? except)
    {
        if (type == ReliveOrderType.Normal && TakeFixedOrder() is { } first)
            return first;
        var ofType = Orders.FindAll(order => order.OrderType == type && order.Weight > 0);
        // One may wait for goosebumps. If all did, there would be nothing to do for an hour.
        bool hasPatientClient = _slots.Exists(static slot => slot is { Order: { } wish, IsDelivering: false } && !wish.IsMeetCost(DvType.AdvancedDv));
        var candidates = ofType.FindAll(order => order != except && order.SimLevelScoreRange.Covers(SimManager.Instance.CurrentSimLevelScore)
            && (!hasPatientClient || order.IsMeetCost(DvType.AdvancedDv)));
        if (candidates.Count == 0)
        {
            Log.Error("填充新订单出错！经过等级筛选与仓检，已经没有可用订单，请检查订单配置表");
            candidates = ofType;
        }
        var groups = StrangersOf(candidates).GroupBy(RuleOf).Select(static group => (Weight: group.Key.Weight, Orders: group.ToList())).ToList();
        return groups.Count == 0 ? null : groups.RandomElement(static group => group.Weight).Orders.RandomElement(static order => order.Weight);
    }

    /// <summary>Nobody queues at two tables, if anybody else can come.</summary>
    private List<ReliveOrderInfo> StrangersOf(List<ReliveOrderInfo> orders)
    {
        var strangers = orders.FindAll(order => !_slots.Exists(slot => slot.Order?.ClientAvatarPath == order.ClientAvatarPath));
        return strangers.Count > 0 ? strangers : orders;
    }

    /// <summary>The first clients of a map are always the same.</summary>
    private ReliveOrderInfo? TakeFixedOrder()
    {
        var ids = TableManager.Tables.TbFixedOrderRule.GetOrDefault(CurrGameLevelId)?.FixedOrderIdList ?? [];
        return Archive.FixedOrderIndex < ids.Count && FindOrder(ids[Archive.FixedOrderIndex++]) is { OrderType: ReliveOrderType.Normal } order ? order : null;
    }

    /// <summary>The first rule that fits, and its weight after so many deliveries today.</summary>
    private (int Id, int Weight) RuleOf(ReliveOrderInfo order)
    {
        var rule = TableManager.Tables.TbOrderGroupRule.DataList.Find(rule => IsMatchRuleCondition(order, rule.GroupRuleCondition));
        var weight = rule?.GroupWeightList.Find(weight => weight.SucceedOrderRange.Covers(_succeedOrderCountToday));
        return (rule?.GroupRuleId ?? 0, weight?.Weight ?? UsualWeight);
    }

    private static bool IsMatchRuleCondition(ReliveOrderInfo order, OrderGroupRuleCondition condition)
    {
        DvType[] wanted = [.. Enum.GetValues<DvType>().Where(kind => order.GetCost(kind) > 0)];
        bool isAllEnough = wanted.All(order.IsMeetCost);
        return condition switch
        {
            OrderGroupRuleCondition.AllEnough => isAllEnough,
            OrderGroupRuleCondition.PartEnough => !isAllEnough && wanted.Any(order.IsMeetCost),
            OrderGroupRuleCondition.AllNotEnough => !isAllEnough,
            _ => throw new ArgumentOutOfRangeException(nameof(condition), condition, null),
        };
    }

    private static ReliveOrderInfo? FindOrder(int orderId) => Orders.Find(order => order.OrderId == orderId);
}

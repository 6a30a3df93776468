namespace Festival.Game.DataTables;

/// <summary>A group of orders by how much of them the player can pay, and how likely it is drawn.</summary>
public sealed class OrderGroupRuleInfo : TableBean
{
    public int GroupRuleId;
    public OrderGroupRuleCondition GroupRuleCondition;
    public List<GroupWeightInfo> GroupWeightList = [];
}

/// <summary>A group's weight while the number of orders delivered today lies in a range.</summary>
public sealed class GroupWeightInfo : TableBean
{
    /// <summary>[a] from a on; [a, b] from a to b; [] at 0 only.</summary>
    public List<int> SucceedOrderRange = [];
    public int Weight;
}

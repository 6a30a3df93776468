namespace Festival.Game.DataTables;

/// <summary>A group of orders by how much of them the player can pay, and how likely it is drawn.</summary>
public sealed class OrderGroupRuleInfo : TableBean
{
    public int GroupRuleId;
    public OrderGroupRuleCondition GroupRuleCondition;
    public List<GroupWeightInfo> GroupWeightList = [];
}

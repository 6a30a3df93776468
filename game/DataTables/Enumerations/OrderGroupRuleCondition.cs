namespace Festival.Game.DataTables;

/// <summary>How much of what an order asks the player can pay right now.</summary>
public enum OrderGroupRuleCondition
{
    AllNotEnough,
    PartEnough,
    AllEnough,
}

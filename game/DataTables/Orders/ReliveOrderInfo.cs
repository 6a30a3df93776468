namespace Festival.Game.DataTables;

/// <summary>One order that a client may place: a jar of mood against something useful.</summary>
public sealed class ReliveOrderInfo : TableBean
{
    public int OrderId;
    public ReliveOrderType OrderType;
    public List<CostInfo> Costs = [];
    public List<RewardInfo> Rewards = [];
    /// <summary>Seconds from the handing over to the pay.</summary>
    public int CompletionTime;
    public int Weight;
    /// <summary>[a] from a on; [a, b] from a to b; [] at 0 only.</summary>
    public List<int> SimLevelScoreRange = [];
    [Address] public string ClientAvatarPath = "";
    [TextId] public string ClientDialogueIDT = "";
}

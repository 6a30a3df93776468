namespace Festival.Game.DataTables;

/// <summary>A present for owners of the paid track.</summary>
public sealed class OnlineDurationPaidRewardData : TableBean
{
    public int Id;

    /// <summary>Free presents to claim, beyond those that the rows before need.</summary>
    public int Number;
    public CommonRewardData PaidReward = new();
}

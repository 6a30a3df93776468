namespace Festival.Game.DataTables;

/// <summary>One of the first seven mornings.</summary>
public sealed class SevenDaySignInRewardData : TableBean
{
    public int Id;
    public int Day;
    public CommonRewardData FreeReward = new();
    public CommonRewardData WatchAdReward = new();
    public CommonRewardData PurchaseReward = new();
}

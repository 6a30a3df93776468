namespace Festival.Game.DataTables;

/// <summary>A product of the store.</summary>
public sealed class IapData : TableBean
{
    public int Id;
    public IAPId IapId;
    public string Sku = "";

    /// <summary>In dollars, for the books; the player sees the store's own price.</summary>
    public float Price;
    public List<CommonRewardData> Rewards = [];
    public int FirstBonusDiamond;
}

namespace Festival.Game.DataTables;

/// <summary>What a gift code's entry stands for. The code itself says how many.</summary>
public sealed class CDKeyRedeemItemInfo : TableBean
{
    public int Id;
    public CDKeyRewardContentBase RewardContent = null!;
}

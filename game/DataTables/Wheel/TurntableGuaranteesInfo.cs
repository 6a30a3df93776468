namespace Festival.Game.DataTables;

/// <summary>Spins whose outcome is settled. Every wheel needs a row, if an empty one.</summary>
public sealed class TurntableGuaranteesInfo : TableBean
{
    [KeyOf<TurntableWheelRewardInfo>] public int GroupId;
    public List<GuaranteesItemInfo> GuaranteesItemList = [];
}

/// <summary>A spin and the slice on which it stops.</summary>
public sealed class GuaranteesItemInfo : TableBean
{
    /// <summary>The number of the spin, counted from 1 each day.</summary>
    public int Id;
    public int RewardId;
}

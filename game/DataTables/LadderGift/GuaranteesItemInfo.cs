namespace Festival.Game.DataTables;

/// <summary>A spin of the lucky wheel whose result is fixed.</summary>
public sealed class GuaranteesItemInfo : TableBean
{
    /// <summary>The number of the spin, from 1.</summary>
    public int Id;
    public int RewardId;
}

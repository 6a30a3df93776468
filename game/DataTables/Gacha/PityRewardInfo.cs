namespace Festival.Game.DataTables;

/// <summary>After so many draws without luck, one slot gives this quality for certain.</summary>
public sealed class PityRewardInfo : TableBean
{
    public int MinTriggeredPityCount;
    public GachaWeightInfo Weight = new();
}

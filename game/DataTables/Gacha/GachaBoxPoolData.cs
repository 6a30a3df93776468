namespace Festival.Game.DataTables;

/// <summary>How likely each quality is in a box.</summary>
public sealed class GachaBoxPoolData : TableBean
{
    public int Id;
    public GachaBoxType GachaBoxType;
    public float WeightC;
    public float WeightB;
    public float WeightA;
    public float WeightS;
}

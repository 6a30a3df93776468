namespace Festival.Game.DataTables;

/// <summary>What an advert for extra cash pays on a map: K1 * income * income^K2, with the day's income so far.</summary>
public sealed class ExCashData : TableBean
{
    [KeyOf<LevelDataInfo>] public int Id;
    public List<ExCashInfo> ExcashInfo = [];
}

/// <summary>The part of the curve that begins at an income.</summary>
public sealed class ExCashInfo : TableBean
{
    public int MinValue;
    public float K1;
    public float K2;
}

namespace Festival.Game.DataTables;

/// <summary>How a lasting bonus is shown.</summary>
public sealed class BuffTypeData : TableBean
{
    public int Id;
    public CommonBuffType BuffType;
    [TextId] public string Name = "";
    [TextId] public string Desc = "";
    [Address] public string Icon = "";
}

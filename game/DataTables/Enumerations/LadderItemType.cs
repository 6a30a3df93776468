namespace Festival.Game.DataTables;

/// <summary>The colour of a step of the ladder.</summary>
public enum LadderItemType
{
    Blue,
    Purple,
    Orange,
}

namespace Festival.Game.DataTables;

/// <summary>How much a group of orders weighs after so many orders on one day.</summary>
public sealed class GroupWeightInfo : TableBean
{
    /// <summary>One number: from there on. Two: from the first to the second. None: only 0.</summary>
    public List<int> SucceedOrderRange = [];
    public int Weight;
}

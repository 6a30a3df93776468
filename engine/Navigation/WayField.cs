namespace Festival.Engine;

/// <summary>The best first step from every cell of a grid towards one goal. Everybody who wants to go there shares it.</summary>
internal sealed class WayField(int cells)
{
    /// <summary>For each cell the difference to the next one; 0 at the goal itself, and where nobody can be.</summary>
    public readonly short[] Steps = new short[cells];

    public bool IsReady { get; set; }

    /// <summary>When somebody last asked for it.</summary>
    public int LastUse { get; set; }

    /// <summary>Writes down the way from a cell to the goal, both included.</summary>
    public void Trace(int from, List<int> way)
    {
        way.Clear();
        way.Add(from);
        for (int cell = from; Steps[cell] is var step and not 0;)
            way.Add(cell += step);
    }
}

namespace Festival.Bench;

/// <summary>What the first game of a process takes, with all code and content still cold. Runs before all other rows.</summary>
internal sealed class StartRows : BenchRows
{
    protected override void Measure()
    {
        Row("Engine boot, first of the process", EngineRows.Boot, times: 1, warmUp: 0);
        Row("Tables, first of the process", TableRows.Load, times: 1, warmUp: 0);
        Row("Game boot, first of the process", GameRows.Boot, times: 1, warmUp: 0);
    }
}

using Festival.Game.DataTables;

namespace Festival.Content;

/// <summary>What has to hold between the rows of one feature. Every class that derives from this one is found and asked by itself.</summary>
public abstract class TableChecks
{
    private TableSources _sources = null!;

    protected Tables Tables => _sources.Tables;

    public static void RunAll(TableSources sources)
    {
        foreach (var type in typeof(TableChecks).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TableChecks))))
        {
            var checks = (TableChecks)Activator.CreateInstance(type)!;
            checks._sources = sources;
            checks.Check();
        }
    }

    protected abstract void Check();

    protected void Require(bool holds, TableBean row, string mistake)
    {
        if (!holds)
            _sources.Report(row, mistake);
    }

    /// <summary>Keys 1, 2, 3 and so on: the game counts up to find the next one.</summary>
    protected void RequireNoGaps(Table table)
    {
        for (int i = 0; i < table.Rows.Count; i++)
            Require(table.KeyOf(table.Rows[i]).Equals(i + 1), table.Rows[i], $"The rows must be numbered from 1 without gaps, so this would be {i + 1}.");
    }

    protected void RequireRising<T>(IReadOnlyList<T> steps, Func<T, int> value, TableBean row, string what)
    {
        for (int i = 1; i < steps.Count; i++)
            Require(value(steps[i]) > value(steps[i - 1]), row, $"{what} must rise, but {value(steps[i])} follows {value(steps[i - 1])}.");
    }
}

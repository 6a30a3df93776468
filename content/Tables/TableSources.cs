using Festival.Game.DataTables;

namespace Festival.Content;

/// <summary>A line of our sources.</summary>
public readonly record struct SourceLine(string File, int Line);

/// <summary>All tables while they are being filled, and where each row was written.</summary>
public sealed class TableSources(Action<SourceLine, string> report)
{
    private readonly Dictionary<TableBean, SourceLine> _lines = new(ReferenceEqualityComparer.Instance);

    public Tables Tables { get; } = Tables.Empty();

    public void Add<TKey, TRow>(Table<TKey, TRow> table, TRow row, SourceLine line) where TKey : struct where TRow : TableBean
    {
        _lines[row] = line;
        try
        {
            table.Add(row);
        }
        catch (ArgumentException error)
        {
            Report(row, error.Message);
        }
    }

    public void Report(TableBean row, string mistake)
    {
        var table = Tables.All.Single(table => table.RowType == row.GetType());
        report(_lines[row], $"{table.Name} {table.KeyOf(row)}: {mistake}");
    }
}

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
            Report(table, row, error.Message);
        }
    }

    public void Report(Table table, TableBean row, string mistake) => report(_lines[row], $"{table.Name}: {mistake}");
}

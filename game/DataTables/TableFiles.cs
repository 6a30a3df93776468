namespace Festival.Game.DataTables;

/// <summary>Opens the tables' files one by one, and keeps the tables in that order.</summary>
public sealed class TableFiles(Func<string, TableDataReader> open)
{
    private readonly Dictionary<Type, Table> _byRow = [];

    internal List<Table> Tables { get; } = [];

    internal TableDataReader Open(string file) => open(file);

    internal void Opened(Table table)
    {
        Tables.Add(table);
        _byRow.Add(table.RowType, table);
    }

    internal Table TableOf(Type rowType) => _byRow[rowType];
}

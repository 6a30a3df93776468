namespace Festival.Game.DataTables;

/// <summary>A table's file cannot be read.</summary>
public sealed class TableDataError(string message, Exception? cause = null) : Exception(message, cause);

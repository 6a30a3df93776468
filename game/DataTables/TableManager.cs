using System.Collections.Concurrent;

namespace Festival.Game.DataTables;

/// <summary>Where the game finds its tables. They are read once; all games of the process share them and never change them.</summary>
public static class TableManager
{
    private static readonly ConcurrentDictionary<string, Lazy<Tables>> Shared = new();

    public static Tables Tables => State.Tables ??= ReadShared(Session.Current.Options.ContentFolder);

    /// <summary>Gives this session tables of its own, which a test may change before the game starts.</summary>
    public static Tables ReloadTable() => State.Tables = Load(Session.Current.Options.ContentFolder);

    private static TableState State => Session.Current.Get<TableState>();

    /// <summary>The tables as they were built, the same for all games. Any thread may ask.</summary>
    public static Tables ReadShared(string contentFolder)
    {
        var loading = Shared.GetOrAdd(contentFolder, folder => new Lazy<Tables>(() => Load(folder)));
        try
        {
            return loading.Value;
        }
        catch
        {
            // The next look at the tables tries again from the first file.
            Shared.TryRemove(new(contentFolder, loading));
            throw;
        }
    }

    private static Tables Load(string contentFolder) =>
        Tables.Load(file => new TableDataReader(File.ReadAllBytes(Path.Combine(contentFolder, "Data", file))));

    private sealed class TableState
    {
        public Tables? Tables;
    }
}

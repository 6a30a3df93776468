using System.Reflection;
using Festival.Engine;
using Festival.Game;
using Festival.Game.DataTables;

namespace Festival.Content;

/// <summary>Whether the game would find every asset that rows name. Tables of unfinished features only have theirs counted.</summary>
internal static class AddressChecks
{
    public static void Run(ContentBuild build, TableSources sources)
    {
        var delivered = File.ReadLines(Path.Combine(build.Source, "delivered.txt")).Where(line => !line.StartsWith('#')).ToHashSet();
        using var session = new Session(new SessionOptions { ContentFolder = build.Output, DataFolder = build.Output });
        using var scope = session.Enter();
        GameProgram.AddSources(build.Output);

        var waiting = new List<string>();
        foreach (var table in sources.Tables.All)
        {
            var missing = table.Rows.SelectMany(row => AddressesOf(row).Where(address => !Assets.Exists(address)).Select(address => (Row: row, Address: address))).ToList();
            if (delivered.Contains(table.Name))
                missing.ForEach(one => sources.Report(one.Row, $"There is no asset '{one.Address}'."));
            else if (missing.Count > 0)
                waiting.Add($"{table.Name} {missing.DistinctBy(one => one.Address).Count()}");
        }
        if (waiting.Count > 0)
            build.Report($"  Assets that rows name and nobody has made yet: {string.Join(", ", waiting)}.");
    }

    private static IEnumerable<string> AddressesOf(TableBean row) =>
        from part in FieldChecks.PartsOf(row)
        from field in part.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
        where field.IsDefined(typeof(AddressAttribute))
        from address in FieldChecks.ValuesOf(field, part).Cast<string>()
        where address != ""
        select address;
}

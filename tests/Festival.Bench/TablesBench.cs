using Festival.Engine;
using Festival.Game.DataTables;

namespace Festival.Bench;

/// <summary>All tables, beside the bare reading of their files.</summary>
internal static class TablesBench
{
    public static void Run()
    {
        string folder = Path.Combine(ContentFolder.Find(), "Data");
        string[] files = Directory.GetFiles(folder);
        Stopclock.Measure($"read {files.Length} files", () =>
        {
            foreach (string file in files)
                File.ReadAllBytes(file);
        });
        Stopclock.Measure("load the tables", () => Tables.Load(file => new TableDataReader(File.ReadAllBytes(Path.Combine(folder, file)))));
    }
}

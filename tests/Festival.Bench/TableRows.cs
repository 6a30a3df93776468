using Festival.Engine;
using Festival.Game.DataTables;

namespace Festival.Bench;

internal sealed class TableRows : BenchRows
{
    private static readonly string Folder = Path.Combine(ContentFolder.Find(), "Data");

    public static void Load() => Tables.Load(static file => new TableDataReader(File.ReadAllBytes(Path.Combine(Folder, file))));

    protected override void Measure()
    {
        Row("Tables", Load, times: 25, warmUp: 25);
        Row("Their files, only read", static () => Array.ForEach(Directory.GetFiles(Folder), static file => File.ReadAllBytes(file)), times: 25, warmUp: 25);
    }
}

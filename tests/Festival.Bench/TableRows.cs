using Festival.Engine;
using Festival.Game.DataTables;

namespace Festival.Bench;

internal sealed class TableRows : BenchRows
{
    protected override void Measure()
    {
        string folder = Path.Combine(ContentFolder.Find(), "Data");
        void Load() => Tables.Load(file => new TableDataReader(File.ReadAllBytes(Path.Combine(folder, file))));
        Row("Tables, first of the process", Load, times: 1, warmUp: 0);
        Row("Tables", Load, times: 25, warmUp: 25);
    }
}

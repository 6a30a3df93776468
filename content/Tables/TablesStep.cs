using Festival.Game.DataTables;

namespace Festival.Content;

/// <summary>Turns the rows written in C# into the files that the game reads.</summary>
public sealed class TablesStep : IContentStep
{
    public void Run(ContentBuild build)
    {
        var sources = new TableSources((line, mistake) => build.Error(line.File, line.Line, mistake));
        foreach (var type in typeof(TableRows).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TableRows))).OrderBy(type => type.Name, StringComparer.Ordinal))
            ((TableRows)Activator.CreateInstance(type)!).FillInto(sources);

        sources.Tables.ResolveReferences();
        new FieldChecks(sources, TextSources.Read(build, TextsStep.Fallback)).Run();
        TableChecks.RunAll(sources);

        var files = sources.Tables.All.ToDictionary(table => table.FileName, table => table.ToBytes());
        Tables.Load(file => new TableDataReader(files[file]));
        foreach (var (file, bytes) in files)
            build.Write(Path.Combine("Data", file), bytes);
    }
}

using Festival.Content;

namespace Festival.Tests.Content;

public sealed class ContentBuildTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("festival-test-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>Copies its folder.</summary>
    private abstract class CopyStep(string folder, List<string> runs) : IContentStep
    {
        public IReadOnlyList<string> Sources => [folder];

        public void Run(ContentBuild build)
        {
            lock (runs)
                runs.Add(folder);
            foreach (string file in build.Files(folder, "*"))
                build.Write(Path.GetRelativePath(build.Source, file), File.ReadAllBytes(file));
        }
    }

    private sealed class SoupStep(List<string> runs) : CopyStep("soup", runs);
    private sealed class SongStep(List<string> runs) : CopyStep("songs", runs);

    [Fact]
    public void Only_steps_whose_sources_changed_run_again()
    {
        string source = Path.Combine(_folder, "content"), built = Path.Combine(_folder, "built");
        Put("soup/leek");
        Put("songs/hum");
        Put("songs/la");
        Assert.Equal(["songs", "soup"], Build());
        Assert.Empty(Build());

        Put("soup/leek", "more leek");
        Assert.Equal(["soup"], Build());
        Assert.Equal("more leek", File.ReadAllText(Path.Combine(built, "soup/leek")));

        File.Delete(Path.Combine(source, "songs/hum"));
        Assert.Equal(["songs"], Build());
        File.Delete(Path.Combine(built, "soup/leek"));
        Assert.Equal(["soup"], Build());
        Assert.Equal(["built.stamp", "files.list", "la", "leek"], Directory.GetFiles(built, "*", SearchOption.AllDirectories).Select(Path.GetFileName).Order());

        void Put(string file, string text = "")
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(source, file))!);
            File.WriteAllText(Path.Combine(source, file), text);
        }

        List<string> Build()
        {
            var runs = new List<string>();
            Assert.True(new ContentBuild(source, built) { Report = static _ => { } }.Run([new SoupStep(runs), new SongStep(runs)]));
            runs.Sort(StringComparer.Ordinal);
            return runs;
        }
    }

    private sealed class LargeStep : IContentStep
    {
        public IReadOnlyList<string> Sources => [];
        public void Run(ContentBuild build) => Parallel.For(0, 4, static _ => throw new OutOfMemoryException());
    }

    [Fact]
    public void Too_little_memory_is_told_in_one_sentence()
    {
        var build = new ContentBuild(_folder, Path.Combine(_folder, "built")) { Report = static _ => { } };
        Assert.False(build.Run([new LargeStep()]));
        Assert.Contains("not enough memory", Assert.Single(build.Errors));
    }

    [Fact]
    public void Whatever_is_missing_or_broken_is_found()
    {
        var changes = new Dictionary<string, Action<string>>
        {
            ["gone"] = File.Delete,
            ["short"] = static file => File.WriteAllText(file, "hu"),
            ["other"] = static file => File.WriteAllText(file, "hmu"),
        };
        foreach (var (name, damage) in changes)
        {
            string folder = Path.Combine(_folder, name);
            Directory.CreateDirectory(folder);
            File.WriteAllText(Path.Combine(folder, "sound"), "hum");
            File.WriteAllText(Path.Combine(folder, name), "hum");
            ContentList.Write(folder);
            Assert.Null(ContentList.FindAnyDamage(folder));
            damage(Path.Combine(folder, name));
            Assert.Equal(name, ContentList.FindDamage(folder));
        }
    }
}

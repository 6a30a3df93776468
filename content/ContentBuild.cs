using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using Festival.Engine;

namespace Festival.Content;

/// <summary>One run of the content builder: where things lie, what is cached, which mistakes were found.</summary>
public sealed class ContentBuild(string source, string output)
{
    /// <summary>How long the cache keeps what no build asks for.</summary>
    private static readonly TimeSpan CacheMemory = TimeSpan.FromDays(14);

    /// <summary>About as many costly pieces belong to the whole content. It only tells how far a first build is.</summary>
    private const int UsualPieces = 3000;

    private readonly Lock _lock = new();
    private readonly SortedSet<string> _errors = new(StringComparer.Ordinal);
    private readonly HashSet<string> _written = new(StringComparer.Ordinal), _pieces = new(StringComparer.Ordinal);
    private readonly ContentBuild? _whole;
    private int _made;

    /// <summary>One step's part of a build.</summary>
    private ContentBuild(ContentBuild whole) : this(whole.Source, whole.Output) => (_whole, Report) = (whole, whole.Report);

    public string Source { get; } = Path.GetFullPath(source);
    public string Output { get; } = Path.GetFullPath(output);

    /// <summary>Finished pieces by the hash of their recipe, shared by all checkouts of this machine.</summary>
    public string Cache { get; } = Environment.GetEnvironmentVariable("FESTIVAL_CACHE")
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "festival", "content-cache");

    /// <summary>Takes each line that the builder has to say.</summary>
    public Action<string> Report { get; init; } = Console.WriteLine;

    public bool HasErrors => _errors.Count > 0;
    public IReadOnlyCollection<string> Errors => _errors;

    public bool Run(IReadOnlyList<IContentStep> steps)
    {
        Directory.CreateDirectory(Output);
        Directory.CreateDirectory(Cache);
        var total = Stopwatch.StartNew();
        var stamp = new BuildStamp(this, steps);
        var changed = steps.Where(step => !stamp.IsFresh(step)).ToList();
        foreach (var group in changed.GroupBy(static step => step.RunsAlone).OrderBy(static group => group.Key))
            SideBySide.Do(group.Select(step => (Action)(() => RunStep(step, stamp))));
        if (!HasErrors && changed.Count > 0)
        {
            RemoveStale(stamp);
            foreach (var step in steps)
                step.CheckWhole(this);
        }
        foreach (string error in _errors)
            Report(error);
        if (HasErrors)
            return false;
        if (changed.Count > 0 || !File.Exists(Path.Combine(Output, ContentList.FileName)))
            ContentList.Write(Output);
        stamp.Save();
        ForgetUnused();
        Report(changed.Count == 0 ? "No content has changed." : $"Content built in {total.Elapsed.TotalSeconds:0.0} s.");
        return true;
    }

    private void RunStep(IContentStep step, BuildStamp stamp)
    {
        var part = new ContentBuild(this);
        try
        {
            step.Run(part);
        }
        catch (Exception error) when (IsLackOfMemory(error))
        {
            Error("Content", 0, "There is not enough memory: building all content takes 2 GB. What is finished is kept, so another try may do.");
        }
        catch (Exception error)
        {
            Error(step.GetType().Name, 0, error.ToString());
        }
        stamp.Set(step, part._written, part._pieces);
    }

    /// <summary>Reports a mistake in the form that editors and the build understand; the build then fails.</summary>
    public void Error(string file, int line, string message)
    {
        lock (_lock)
            _errors.Add($"{file}({line}): error CONTENT: {message}");
        _whole?.Error(file, line, message);
    }

    /// <summary>The source files below a folder, as full paths in a fixed order.</summary>
    public IReadOnlyList<string> Files(string folder, string pattern)
    {
        string path = Path.Combine(Source, folder);
        return Directory.Exists(path) ? [.. Directory.GetFiles(path, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)] : [];
    }

    /// <summary>Writes a finished file, unless it already holds just that.</summary>
    public void Write(string path, ReadOnlySpan<byte> bytes)
    {
        string full = Claim(path);
        if (File.Exists(full) && new FileInfo(full).Length == bytes.Length && File.ReadAllBytes(full).AsSpan().SequenceEqual(bytes))
            return;
        File.WriteAllBytes(full, bytes);
    }

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Makes something costly once: <paramref name="recipe"/> names all that it depends on, a version of the code included.</summary>
    public byte[] Cached(string recipe, Func<byte[]> make) => File.ReadAllBytes(FindOrMake(recipe, make));

    /// <summary>Writes something costly. As long as its recipe stays the same, it is not even read.</summary>
    public void WriteCached(string path, string recipe, Func<byte[]> make)
    {
        var cached = new FileInfo(FindOrMake(recipe, make));
        var written = new FileInfo(Claim(path));
        // A copy keeps the time of its original.
        if (!written.Exists || written.Length != cached.Length || written.LastWriteTimeUtc != cached.LastWriteTimeUtc)
            cached.CopyTo(written.FullName, overwrite: true);
    }

    private string Claim(string path)
    {
        string full = Path.Combine(Output, path);
        lock (_lock)
            _written.Add(path.Replace('\\', '/'));
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        return full;
    }

    private string FindOrMake(string recipe, Func<byte[]> make)
    {
        string file = Path.Combine(Cache, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(recipe)))[..40]);
        lock (_lock)
            _pieces.Add(Path.GetFileName(file));
        if (File.Exists(file))
        {
            File.SetLastAccessTimeUtc(file, DateTime.UtcNow);
            return file;
        }
        byte[] made = make();
        string temporary = $"{file}.{Guid.NewGuid():N}";
        File.WriteAllBytes(temporary, made);
        File.Move(temporary, file, overwrite: true);
        (_whole ?? this).CountMade();
        return file;
    }

    private void CountMade()
    {
        int made = Interlocked.Increment(ref _made);
        if (made * 10 / UsualPieces is var tenths and < 10 && tenths > (made - 1) * 10 / UsualPieces)
            Report($"Drawing models and playing songs: {tenths * 10} %");
    }

    private static bool IsLackOfMemory(Exception error) => error is OutOfMemoryException || error is AggregateException all && all.InnerExceptions.Any(IsLackOfMemory);

    private void ForgetUnused()
    {
        foreach (var file in new DirectoryInfo(Cache).EnumerateFiles())
            if (DateTime.UtcNow - file.LastAccessTimeUtc > CacheMemory)
                file.Delete();
    }

    // What no step has written belongs to a source that is gone.
    private void RemoveStale(BuildStamp stamp)
    {
        var written = stamp.Written.Select(file => Path.GetFullPath(Path.Combine(Output, file))).ToHashSet(StringComparer.Ordinal);
        foreach (string file in Directory.GetFiles(Output, "*", SearchOption.AllDirectories))
            if (!written.Contains(file))
                File.Delete(file);
    }
}

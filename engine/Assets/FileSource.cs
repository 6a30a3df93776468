using System.Collections.Concurrent;

namespace Festival.Engine;

/// <summary>Built files of one kind, read once for all games of the process.</summary>
public sealed class FileSource<T>(string contentFolder, string folder, string extension, Func<string, T> read) : IAssetSource<T> where T : class
{
    // Shared by all games: the same file gives the same object. An edited file is read again.
    private static readonly ConcurrentDictionary<(string Path, DateTime Written), Lazy<T>> Loaded = new();

    public bool Has(string address) => File.Exists(PathOf(address));

    public T? Load(string address)
    {
        string path = PathOf(address);
        if (!File.Exists(path))
            return null;
        return Loaded.GetOrAdd((path, File.GetLastWriteTimeUtc(path)), _ => new Lazy<T>(() => read(path))).Value;
    }

    private string PathOf(string address) => Path.Combine(contentFolder, folder, address + extension);
}


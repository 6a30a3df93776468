using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;

namespace Festival.Engine;

/// <summary>Says whether the built content is still as it left the builder: copies break off, disks fail, and somebody tidies up.</summary>
public static class ContentList
{
    public const string FileName = "files.list";

    /// <summary>Bytes. Larger files, which are sounds and pictures, are only measured at the start: reading them all would take longer than the rest of it.</summary>
    private const long SmallFile = 64 * 1024;

    private static readonly ConcurrentDictionary<string, Lazy<string?>> Known = new();

    /// <summary>Lists everything in the folder, at the end of a build.</summary>
    public static void Write(string folder)
    {
        string list = Path.Combine(folder, FileName);
        File.WriteAllLines(list, Directory.GetFiles(folder, "*", SearchOption.AllDirectories).AsParallel()
            .Where(static file => Path.GetFileName(file) is not (FileName or ContentFolder.StampName))
            .Select(file => $"{new FileInfo(file).Length.ToString(CultureInfo.InvariantCulture)} {Hash(file)} {Path.GetRelativePath(folder, file).Replace('\\', '/')}")
            .Order(StringComparer.Ordinal));
    }

    /// <summary>A quick look, once for each program.</summary>
    /// <returns>A file that is missing or damaged; null when all is well.</returns>
    public static string? FindDamage(string folder) => Known.GetOrAdd(folder, static folder => new(() => Find(folder, SmallFile))).Value;

    /// <summary>Reads every file to its end.</summary>
    public static string? FindAnyDamage(string folder) => Find(folder, long.MaxValue);

    private static string? Find(string folder, long mostRead)
    {
        string list = Path.Combine(folder, FileName);
        if (!File.Exists(list))
            return FileName;
        try
        {
            return File.ReadAllLines(list).AsParallel().Select(line => line.Split(' ', 3))
                .FirstOrDefault(line => line is not [var length, var hash, var name] || !IsWhole(Path.Combine(folder, name), length, hash, mostRead))?[^1];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or AggregateException)
        {
            return error.Message;
        }
    }

    private static bool IsWhole(string path, string length, string hash, long mostRead)
    {
        var file = new FileInfo(path);
        return file.Exists && file.Length.ToString(CultureInfo.InvariantCulture) == length && (file.Length > mostRead || Hash(path) == hash);
    }

    private static string Hash(string file)
    {
        using var stream = File.OpenRead(file);
        return Convert.ToHexString(SHA256.HashData(stream), 0, 8);
    }
}

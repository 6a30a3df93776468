namespace Festival.Engine;

/// <summary>Keeps a second running copy of the game away from a player's files. The system releases it even after a crash.</summary>
public sealed class FolderLock : IDisposable
{
    private readonly FileStream _file;

    private FolderLock(FileStream file) => _file = file;

    /// <returns>Null when another running game has the folder.</returns>
    public static FolderLock? TryTake(string folder)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, "running.lock");
        try
        {
            return new FolderLock(new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
    }

    public void Dispose() => _file.Dispose();
}

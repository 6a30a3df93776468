namespace Festival.Engine;

/// <summary>Keeps a second running copy of the game away from a player's files. The system releases it even after a crash.</summary>
public sealed class FolderLock : IDisposable
{
    // On Windows, Linux and macOS: somebody else has the file.
    private static readonly int[] InUse = [unchecked((int)0x80070020), 11, 35];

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
        catch (IOException error) when (InUse.Contains(error.HResult))
        {
            return null;
        }
    }

    public void Dispose() => _file.Dispose();
}

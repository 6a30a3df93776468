using System.Globalization;
using System.Text.Json;

namespace Festival.Game.Framework;

/// <summary>
/// The save on disk: the current file, backups of some minutes each, and a folder for files that could not be used.
/// A crash at any moment leaves the newest record that was complete.
/// </summary>
public sealed class RecordFiles : IDisposable
{
    private const string BackupPrefix = "Backup_";

    private readonly string _savePath = Path.Combine(Session.Current.Options.DataFolder, "Save");
    private readonly BackgroundWriter<Job> _writer;
    private readonly LogSink _log = Session.Current.Log;
    private FolderLock? _lock;
    private double _lastBackupTime;

    public RecordFiles() => _writer = new BackgroundWriter<Job>(Write);

    private string MainFile => Path.Combine(_savePath, "SaveData.sav");
    private string BackupPath => Path.Combine(_savePath, "Backup");
    private string ErrorSavePath => Path.Combine(_savePath, "ErrorSave");

    /// <summary>Writes in the background; a record that is overtaken by a newer one may be left out.</summary>
    public void Write(GameRecord record)
    {
        var config = RecordConfig.Instance;
        _writer.Write(new Job(record, AppTimeUtil.GetNow(), config.BackupInterval, config.MaxBackupCount));
    }

    /// <returns>The newest record that can be used, or null when there is none.</returns>
    /// <exception cref="SaveException">There may be one, but another program has it.</exception>
    public async Task<GameRecord?> Load(IReadOnlyList<IRecorderHandler> recorders)
    {
        _lock ??= FolderLock.TryTake(_savePath) ?? throw new SaveException("Loading_Failure_AlreadyOpen", $"Another running game has the saves in {_savePath}.");
        Directory.CreateDirectory(BackupPath);
        Directory.CreateDirectory(ErrorSavePath);
        if (await LoadFile(MainFile, recorders) is { } record)
            return record;
        foreach (string backup in Backups())
            if (await LoadFile(backup, recorders) is { } saved)
                return saved;
        return null;
    }

    /// <summary>Waits until the newest record is on the disk.</summary>
    public void Flush() => _writer.Flush();

    public void Dispose()
    {
        Flush();
        _lock?.Dispose();
    }

    private async Task<GameRecord?> LoadFile(string path, IReadOnlyList<IRecorderHandler> recorders)
    {
        for (int retries = RecordConfig.Instance.LoadFileBusyRetryCount; ; retries--)
        {
            try
            {
                return File.Exists(path) ? Read(path, recorders) : null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (retries <= 0)
                    throw new SaveException("Loading_Failure_SaveBusy", $"The save {path} cannot be read.", error);
                Log.Warning($"存档文件IO异常！尝试重新读，当前尝试剩余次数：{retries} 异常信息：{error.Message}");
            }
            var second = new TaskCompletionSource();
            Tween.Delay(1, second.SetResult, unscaled: true);
            await second.Task;
        }
    }

    private GameRecord? Read(string path, IReadOnlyList<IRecorderHandler> recorders)
    {
        byte[] text = File.ReadAllBytes(path);
        GameRecord record;
        try
        {
            record = RecordJson.Read(text);
        }
        catch (JsonException error)
        {
            Log.Error($"RecordManager Load_Internal {path} record is null", error);
            SetAside(path, "serialize_error");
            return null;
        }
        foreach (var recorder in recorders)
        {
            if (recorder.Validate(record))
                continue;
            Log.Error($"RecordManager Load_Internal {path} {recorder.GetType().Name} Validate false");
            SetAside(path, "validate_error");
            return null;
        }
        return record;
    }

    private void SetAside(string path, string reason)
    {
        string target = Path.Combine(ErrorSavePath, $"{Path.GetFileName(path)}.{reason}");
        string free = target;
        for (int number = 2; File.Exists(free); number++)
            free = $"{target}.{number}";
        File.Move(path, free);
    }

    // Runs on a worker thread, one at a time.
    private void Write(Job job)
    {
        byte[] text = ToText(job.Record);
        AtomicFile.Write(MainFile, text);
        if (job.Now - _lastBackupTime <= job.BackupInterval)
            return;
        AtomicFile.Write(Path.Combine(BackupPath, $"{BackupPrefix}{job.Record.recordId}.sav"), text);
        _lastBackupTime = job.Now;
        foreach (string old in Backups().Skip(Math.Max(1, job.MaxBackupCount)))
            File.Delete(old);
    }

    private byte[] ToText(GameRecord record)
    {
        try
        {
            return RecordJson.Write(record);
        }
        catch (ArgumentException error)
        {
            // Infinity or no number at all costs the player that value, not the whole save.
            _log.Error("The save holds a value that is no number. It is saved as 0.", error);
            return RecordJson.Write(record, onlyFinite: true);
        }
    }

    /// <summary>Newest first: by the number in the name, so that 105 comes before 99.</summary>
    private IEnumerable<string> Backups() => Directory.GetFiles(BackupPath, BackupPrefix + "*.sav").OrderByDescending(Number);

    private static int Number(string path) =>
        int.TryParse(Path.GetFileNameWithoutExtension(path).AsSpan(BackupPrefix.Length), CultureInfo.InvariantCulture, out int number) ? number : -1;

    private sealed record Job(GameRecord Record, double Now, float BackupInterval, int MaxBackupCount);
}

namespace Festival.Engine;

/// <summary>One game's log. May be written from any thread.</summary>
public sealed class LogSink
{
    private const int Kept = 500;

    private readonly Lock _lock = new();
    private readonly Queue<LogEntry> _entries = new();
    private readonly List<LogEntry> _errors = [];

    /// <summary>Raised on the writer's thread.</summary>
    public event Action<LogEntry>? Written;

    public LogEntry[] Entries { get { lock (_lock) return [.. _entries]; } }
    public LogEntry[] Errors { get { lock (_lock) return [.. _errors]; } }

    public void Info(string message) => Write(new(LogLevel.Info, message, null, DateTime.Now));
    public void Warning(string message) => Write(new(LogLevel.Warning, message, null, DateTime.Now));
    public void Error(string message, Exception? exception = null) => Write(new(LogLevel.Error, message, exception, DateTime.Now));

    /// <summary>Forgets errors that were expected.</summary>
    public void ClearErrors()
    {
        lock (_lock)
            _errors.Clear();
    }

    private void Write(LogEntry entry)
    {
        lock (_lock)
        {
            _entries.Enqueue(entry);
            if (_entries.Count > Kept)
                _entries.Dequeue();
            if (entry.Level == LogLevel.Error && _errors.Count < Kept)
                _errors.Add(entry);
        }
        Written?.Invoke(entry);
    }
}

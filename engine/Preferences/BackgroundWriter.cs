namespace Festival.Engine;

/// <summary>
/// Writes values on a worker thread, one at a time. What arrives during a write waits, and only the newest of it is written.
/// Disposing waits until the newest value is written.
/// </summary>
public sealed class BackgroundWriter<T>(Action<T> write) : IDisposable where T : class
{
    private readonly Lock _lock = new();
    private readonly LogSink _log = Session.Current.Log;
    private T? _next;
    private bool _isWriting;
    private Task _work = Task.CompletedTask;

    /// <param name="value">Belongs to the writer from now on: nobody changes it any more.</param>
    public void Write(T value)
    {
        lock (_lock)
        {
            _next = value;
            if (_isWriting)
                return;
            _isWriting = true;
            _work = Task.Run(Work);
        }
    }

    public void Flush() => _work.Wait();
    public void Dispose() => Flush();

    private void Work()
    {
        while (TakeNext() is { } value)
        {
            try
            {
                write(value);
            }
            catch (Exception error)
            {
                _log.Error($"Writing a {typeof(T).Name} failed.", error);
            }
        }
    }

    private T? TakeNext()
    {
        lock (_lock)
        {
            var value = _next;
            _next = null;
            _isWriting = value != null;
            return value;
        }
    }
}

using System.Collections.Concurrent;

namespace Festival.Engine;

/// <summary>
/// Brings awaited work back to the game's thread at the start of the next frame.
/// What completes on the game's own thread continues at once, inside the completing call.
/// </summary>
public sealed class MainThreadContext(LogSink log) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _queue = new();

    public override void Post(SendOrPostCallback d, object? state) => _queue.Enqueue((d, state));
    public override void Send(SendOrPostCallback d, object? state) => throw new NotSupportedException("Await the result instead.");
    public override SynchronizationContext CreateCopy() => this;

    internal void RunPending()
    {
        // Only what waited when the frame began: a continuation may post itself again.
        for (int left = _queue.Count; left > 0 && _queue.TryDequeue(out var item); left--)
        {
            try
            {
                item.Callback(item.State);
            }
            catch (Exception error)
            {
                log.Error("A continuation failed.", error);
            }
        }
    }
}

using System.Collections;

namespace Festival.Engine;

/// <summary>
/// A sequence of steps over several frames. It may yield null (next frame), a <see cref="WaitStep"/>, a task,
/// another sequence (runs inside this one) or another routine (is waited for).
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = new();
    private object? _waitsFor;
    private long _steppedInFrame = -1;
    private bool _isStepping;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        _steps.Push(steps);
    }

    public Component Owner { get; }
    public bool IsRunning { get; private set; } = true;
    public Exception? Error { get; private set; }

    /// <summary>Ends the routine and whatever it runs inside; what it opened with using or try is closed.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        if (!_isStepping)
            DisposeSteps();
    }

    internal void Step(bool isEndOfFrame = false)
    {
        if (!IsRunning || _isStepping || isEndOfFrame != (_waitsFor is WaitForEndOfFrame))
            return;
        long frame = Time.Frame;
        if (!isEndOfFrame && _steppedInFrame == frame)
            return;
        _steppedInFrame = frame;
        _isStepping = true;
        try
        {
            while (IsRunning && !IsWaiting() && Advance())
            {
            }
        }
        catch (Exception error)
        {
            Fail(error);
        }
        finally
        {
            _isStepping = false;
        }
        if (!IsRunning)
            DisposeSteps();
    }

    private bool IsWaiting()
    {
        switch (_waitsFor)
        {
            case WaitStep step when step.KeepWaiting:
                return true;
            case Routine { IsRunning: true }:
            case Task { IsCompleted: false }:
                return true;
            case Routine { Error: { } error }:
                throw new InvalidOperationException("The awaited routine failed.", error);
            case Task task:
                task.GetAwaiter().GetResult();
                break;
        }
        _waitsFor = null;
        return false;
    }

    /// <returns>Whether there is more to do in this frame.</returns>
    private bool Advance()
    {
        var steps = _steps.Peek();
        if (!steps.MoveNext())
        {
            (steps as IDisposable)?.Dispose();
            _steps.Pop();
            IsRunning = _steps.Count > 0;
            return IsRunning;
        }
        switch (steps.Current)
        {
            case null:
                return false;
            case IEnumerator nested:
                _steps.Push(nested);
                return true;
            case WaitStep or Task { IsCompleted: false } or Routine { IsRunning: true }:
                _waitsFor = steps.Current;
                return false;
            case Task or Routine:
                _waitsFor = steps.Current;
                return true;
            default:
                throw new InvalidOperationException($"A routine cannot wait for {steps.Current}.");
        }
    }

    private void Fail(Exception error)
    {
        Error = error;
        IsRunning = false;
        Log.Error($"A routine of {Owner.GetType().Name} failed.", error);
    }

    private void DisposeSteps()
    {
        while (_steps.TryPop(out var steps))
        {
            try
            {
                (steps as IDisposable)?.Dispose();
            }
            catch (Exception error)
            {
                Log.Error("Closing a routine failed.", error);
            }
        }
    }
}

using System.Collections;

namespace Festival.Engine;

/// <summary>Something that a routine can wait for; asked once a frame.</summary>
public abstract class WaitStep
{
    public abstract bool KeepWaiting { get; }
}

/// <summary>Waits in the game's scaled time: for ever while it is paused.</summary>
public sealed class WaitForSeconds(double seconds) : WaitStep
{
    private readonly double _until = Time.ScaledTime + seconds;
    public override bool KeepWaiting => Time.ScaledTime < _until;
}

/// <summary>Waits in real time, whatever the game's speed.</summary>
public sealed class WaitForRealSeconds(double seconds) : WaitStep
{
    private readonly double _until = Time.UnscaledTime + seconds;
    public override bool KeepWaiting => Time.UnscaledTime < _until;
}

public sealed class WaitUntil(Func<bool> condition) : WaitStep
{
    public override bool KeepWaiting => !condition();
}

/// <summary>Goes on after the frame has been drawn.</summary>
public sealed class WaitForEndOfFrame : WaitStep
{
    public static readonly WaitForEndOfFrame Instance = new();
    public override bool KeepWaiting => false;
}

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

/// <summary>Steps all routines of a game, in the order of their start.</summary>
public sealed class RoutineRunner
{
    private readonly List<Routine> _routines = [];

    internal Routine Start(Component owner, IEnumerator steps)
    {
        if (!owner.IsActiveAndEnabled)
            throw new InvalidOperationException($"{owner.GetType().Name} of {owner.Object.Path} is switched off and cannot run a routine.");
        var routine = new Routine(owner, steps);
        _routines.Add(routine);
        routine.Step();
        return routine;
    }

    internal void StopAll(Component owner)
    {
        for (int i = 0; i < _routines.Count; i++)
            if (_routines[i].Owner == owner)
                _routines[i].Stop();
    }

    internal void Step()
    {
        int count = _routines.Count;
        for (int i = 0; i < count; i++)
            _routines[i].Step();
        _routines.RemoveAll(static routine => !routine.IsRunning);
    }

    internal void StepEndOfFrame()
    {
        int count = _routines.Count;
        for (int i = 0; i < count; i++)
            _routines[i].Step(isEndOfFrame: true);
    }
}

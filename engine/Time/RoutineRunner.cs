using System.Collections;

namespace Festival.Engine;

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

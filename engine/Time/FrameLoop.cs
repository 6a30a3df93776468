namespace Festival.Engine;

/// <summary>The fixed places in a frame where services do their step.</summary>
public enum FramePhase
{
    /// <summary>Reads the devices, before any object's step.</summary>
    Input,
    /// <summary>After every object's Update, with routines and tweens: animators, directors, particles.</summary>
    Animation,
    /// <summary>After every object's LateUpdate: sound.</summary>
    AfterLate,
    Layout,
    Draw,
    /// <summary>The backend draws what the steps before have listed.</summary>
    Present,
}

/// <summary>One frame: clocks, awaited work, input, updates, routines, animation, late updates, layout, drawing.</summary>
public sealed class FrameLoop
{
    private readonly Session _session;
    private readonly List<Action>[] _steps = [[], [], [], [], [], []];

    internal FrameLoop(Session session)
    {
        _session = session;
        Add(FramePhase.Input, ReadDevices);
        Add(FramePhase.Present, ShowFrame);
    }

    /// <summary>Steps of one phase run in the order in which they were added.</summary>
    public void Add(FramePhase phase, Action step) => _steps[(int)phase].Add(step);

    public void RunFrame()
    {
        using var scope = _session.Enter();
        _session.Clock.NextFrame();
        _session.MainThread.RunPending();
        Run(FramePhase.Input);
        _session.World.RunUpdates();
        _session.Routines.Step();
        _session.Tweens.Step();
        Run(FramePhase.Animation);
        _session.World.RunLateUpdates();
        Run(FramePhase.AfterLate);
        Run(FramePhase.Layout);
        Run(FramePhase.Draw);
        Run(FramePhase.Present);
        _session.Routines.StepEndOfFrame();
    }

    private void ReadDevices()
    {
        _session.Graphics.BeginFrame();
        _session.Input.BeginFrame(_session.Options.Backend);
    }

    private void ShowFrame()
    {
        _session.Input.EndFrame();
        _session.Graphics.EndFrame();
    }

    private void Run(FramePhase phase)
    {
        var steps = _steps[(int)phase];
        for (int i = 0; i < steps.Count; i++)
        {
            try
            {
                steps[i]();
            }
            catch (Exception error)
            {
                _session.Log.Error($"A step of {phase} failed.", error);
            }
        }
    }
}

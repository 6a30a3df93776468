namespace Festival.Engine;

/// <summary>Tells code that its moment has come, also when the timeline skips over it.</summary>
public sealed class CallCue : Cue
{
    public Action Do = static () => { };

    protected internal override void Begin(Timeline line) => Do();
}

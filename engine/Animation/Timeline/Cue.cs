namespace Festival.Engine;

/// <summary>
/// Something that happens at its moment of a <see cref="Timeline"/>. A class of its own for each kind; in templates its element
/// bears the name of the class.
/// </summary>
public abstract class Cue
{
    /// <summary>Seconds after the beginning of the timeline.</summary>
    public float At;

    /// <summary>How long it takes.</summary>
    public float Seconds;

    /// <summary>Whom it concerns: a name that was bound, or an object of the template. Nothing: the object of the timeline itself.</summary>
    public string On = "";

    /// <summary>Seconds until <see cref="End"/>; endless for what only the end of the timeline ends.</summary>
    public virtual float Length => Seconds;

    protected internal CueTarget[] Targets { get; internal set; } = [];

    /// <summary>Once, before the timeline runs: makes and finds all that it will need, so that running costs no memory.</summary>
    protected internal virtual void Prepare(Timeline line) { }

    protected internal virtual void Begin(Timeline line) { }

    /// <param name="time">Seconds since its beginning.</param>
    protected internal virtual void Step(Timeline line, double time) { }

    /// <summary>After a last step at its very end, or in the middle when the timeline stops or jumps.</summary>
    protected internal virtual void End(Timeline line) { }
}

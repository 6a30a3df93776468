namespace Festival.Engine;

/// <summary>Plays a motion of the theme in step with the timeline.</summary>
public sealed class MotionCue : Cue
{
    [ContentName("motion")]
    public string Motion = "";

    private Sequence[] _sequences = [];

    public override float Length => Seconds > 0 ? Seconds : _sequences.Select(static sequence => sequence.Duration).DefaultIfEmpty().Max();

    protected internal override void Prepare(Timeline line) => _sequences = Array.ConvertAll(Targets, target => Sequence.On(target.Object, Motion));

    protected internal override void Step(Timeline line, double time)
    {
        foreach (var sequence in _sequences)
            sequence.Time = (float)Math.Min(time, sequence.Duration);
    }
}

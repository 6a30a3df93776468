using System.Numerics;

namespace Festival.Engine;

/// <summary>To another place, turn or size; in no time at all, or in <see cref="Cue.Seconds"/>.</summary>
public sealed class MoveCue : Cue
{
    public Vector3? To;

    /// <summary>Instead: along a curve, from its own beginning on.</summary>
    public Spline? Way;

    /// <summary>Degrees: pitch, yaw, roll. Whole turns count.</summary>
    public Vector3? Turn;
    public Vector3? Scale;

    /// <summary>Height of the arc.</summary>
    public float Hop;
    public Ease Ease = Ease.InOutSine;

    private (Vector3 Place, Vector3 Turn, Vector3 Scale)[] _from = [];
    private SplinePath? _path;

    protected internal override void Prepare(Timeline line)
    {
        _from = new (Vector3, Vector3, Vector3)[Targets.Length];
        if (Way != null)
            _path = new([Way], Matrix4x4.Identity);
    }

    protected internal override void Begin(Timeline line)
    {
        for (int i = 0; i < Targets.Length; i++)
        {
            var target = Targets[i];
            _from[i] = (target.Place, target.Turn, target.Scale);
        }
    }

    protected internal override void Step(Timeline line, double time)
    {
        float passed = Seconds > 0 ? (float)Math.Clamp(time / Seconds, 0, 1) : 1, share = Ease.At(passed);
        for (int i = 0; i < Targets.Length; i++)
        {
            var (target, from) = (Targets[i], _from[i]);
            if (_path != null)
                target.Place = _path.Evaluate(_path.Length * share) + target.Beside;
            else if (To != null || Hop != 0)
                target.Place = Vector3.Lerp(from.Place, To + target.Beside ?? from.Place, share) + new Vector3(0, 4 * Hop * passed * (1 - passed), 0);
            if (Turn is { } turn)
                target.Turn = Vector3.Lerp(from.Turn, turn, share);
            if (Scale is { } scale)
                target.Scale = Vector3.Lerp(from.Scale, scale, share);
        }
    }
}

using System.Numerics;

namespace Festival.Engine;

/// <summary>To another place, turn or size; in no time at all, or in <see cref="Cue.Seconds"/>.</summary>
public sealed class MoveCue : Cue
{
    /// <summary>Where it starts; without it, where it is.</summary>
    public Vector3? From;
    public Vector3? To;

    /// <summary>Degrees: pitch, yaw, roll. Whole turns count.</summary>
    public Vector3? Turn;
    public Vector3? Scale;

    /// <summary>Height of the arc.</summary>
    public float Hop;
    public Ease Ease = Ease.InOutSine;

    private (Vector3 Place, Vector3 Turn, Vector3 Scale)[] _from = [];

    protected internal override void Prepare(Timeline line) => _from = new (Vector3, Vector3, Vector3)[Targets.Length];

    protected internal override void Begin(Timeline line)
    {
        for (int i = 0; i < Targets.Length; i++)
        {
            var target = Targets[i];
            _from[i] = (From + target.Beside ?? target.Place, target.Turn, target.Scale);
        }
    }

    protected internal override void Step(Timeline line, float time)
    {
        float passed = Seconds > 0 ? Math.Clamp(time / Seconds, 0, 1) : 1, share = Ease.At(passed);
        for (int i = 0; i < Targets.Length; i++)
        {
            var (target, from) = (Targets[i], _from[i]);
            if (To != null || From != null || Hop != 0)
                target.Place = Vector3.Lerp(from.Place, To + target.Beside ?? from.Place, share) + new Vector3(0, 4 * Hop * passed * (1 - passed), 0);
            if (Turn is { } turn)
                target.Turn = Vector3.Lerp(from.Turn, turn, share);
            if (Scale is { } scale)
                target.Scale = Vector3.Lerp(from.Scale, scale, share);
        }
    }
}

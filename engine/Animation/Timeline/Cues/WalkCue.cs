using System.Numerics;

namespace Festival.Engine;

/// <summary>Follows a curve from where one stands, looks along it and then turns to the audience; afterwards the clip before it goes on.</summary>
public sealed class WalkCue : Cue
{
    /// <summary>Units a second that a figure of its own size covers with the clip at its usual pace.</summary>
    private const float Stride = 2.2f;

    /// <summary>Seconds in which somebody turns, and how far he looks ahead.</summary>
    private const float Turning = 0.25f, Ahead = 0.2f;

    public Spline Points = null!;

    [ContentName("clip")]
    public string Clip = "walk";

    /// <summary>Degrees to face in the end; without it, as at home.</summary>
    public float? Face;

    private Walk[] _walks = [];
    private Clip _clip = null!;

    private sealed class Walk(CueTarget target, Spline way)
    {
        public readonly CueTarget Target = target;
        public readonly Spline Way = way;
        public readonly SplinePath Path = new([way], Matrix4x4.Identity);
        public float TurnBefore;
        public Clip? ClipBefore;
    }

    protected internal override void Prepare(Timeline line)
    {
        _clip = Assets.Load<Clip>(Clip) ?? throw new InvalidOperationException($"{line.Object.Path} walks by {Clip}, which is no clip.");
        _walks = Array.ConvertAll(Targets, target => new Walk(target, new([target.HomePlace, .. Points.Knots.Select(knot => knot + target.Beside)])));
    }

    protected internal override void Begin(Timeline line)
    {
        foreach (var walk in _walks)
        {
            walk.Way.Knots[0] = walk.Target.Place;
            walk.Path.Follow(walk.Way);
            walk.TurnBefore = walk.Target.Turn.Y;
            if (walk.Target.Figure is not { } figure)
                continue;
            if (figure.Pose.Clip != _clip)
                walk.ClipBefore = figure.Pose.Clip;
            walk.Target.Play(_clip, line.IsJumping ? 0 : Turning, walk.Path.Length / Math.Max(Seconds, 0.01f) / (Stride * walk.Target.HomeScale.X));
        }
    }

    protected internal override void Step(Timeline line, double time)
    {
        foreach (var walk in _walks)
        {
            float at = Seconds > 0 ? walk.Path.Length * (float)Math.Clamp(time / Seconds, 0, 1) : walk.Path.Length;
            walk.Target.Place = walk.Path.Evaluate(at);
            var way = walk.Path.Evaluate(at + Ahead) - walk.Path.Evaluate(MathF.Max(0, at - Ahead));
            float end = Face ?? walk.Target.HomeTurn.Y;
            float along = way.LengthSquared() > 1e-4f ? float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) : end;
            float turn = Towards(walk.TurnBefore, along, time / Turning);
            walk.Target.Turn = new(0, Towards(turn, end, (time - Seconds) / Turning + 1), 0);
        }
    }

    protected internal override void End(Timeline line)
    {
        foreach (var walk in _walks)
            if (walk is { Target.Figure: { } figure, ClipBefore: { } before } && figure.Pose.Clip == _clip)
                walk.Target.Play(before, line.IsJumping ? 0 : Turning, line.PaceOf(before.Name));
    }

    private static float Towards(float from, float to, double share) => from + (float)Math.Clamp(share, 0, 1) * MathF.IEEERemainder(to - from, 360);
}

using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// A value over one cycle. It flows through its keys, rests at its extremes, never overshoots and closes the cycle.
/// A key at time 1 that differs from the first one makes it go on from there: whole turns.
/// </summary>
public sealed class ClipCurve(float[] times, Vector3[] values)
{
    private readonly Vector3 _perCycle = times.Length > 1 && times[^1] >= 1 ? values[^1] - values[0] : Vector3.Zero;
    private readonly int _count = times.Length > 1 && times[^1] >= 1 ? times.Length - 1 : times.Length;

    public float[] Times { get; } = times;
    public Vector3[] Values { get; } = values;

    /// <param name="time">A share of the cycle; whole cycles are left out.</param>
    public Vector3 At(float time)
    {
        if (Times.Length == 1)
            return Values[0];
        time -= MathF.Floor(time);
        int index = _count - 1;
        while (index >= 0 && Times[index] > time)
            index--;
        var (from, start) = Key(index);
        var (to, end) = Key(index + 1);
        float width = to - from;
        if (width <= 0)
            return start;
        var (before, previous) = Key(index - 1);
        var (after, next) = Key(index + 2);
        var speed = (end - start) / width;
        var startSpeed = Flow((start - previous) / MathF.Max(from - before, 1e-4f), speed) * width;
        var endSpeed = Flow(speed, (next - end) / MathF.Max(after - to, 1e-4f)) * width;

        float t = (time - from) / width, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * start + (t3 - 2 * t2 + t) * startSpeed + (3 * t2 - 2 * t3) * end + (t3 - t2) * endSpeed;
    }

    private (float Time, Vector3 Value) Key(int index)
    {
        int cycle = (int)MathF.Floor(index / (float)_count);
        index -= cycle * _count;
        return (Times[index] + cycle, Values[index] + _perCycle * cycle);
    }

    private static Vector3 Flow(Vector3 before, Vector3 after) => new(Flow(before.X, after.X), Flow(before.Y, after.Y), Flow(before.Z, after.Z));

    // No speed at an extreme; elsewhere the harmonic mean, which keeps the curve between its keys.
    private static float Flow(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

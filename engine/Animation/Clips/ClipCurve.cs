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

    // Worked out for the first who asks: most movements are never seen in one evening.
    private Stretch[]? _stretches;

    public float[] Times { get; } = times;
    public Vector3[] Values { get; } = values;

    /// <param name="time">A share of the cycle; whole cycles are left out.</param>
    public Vector3 At(float time)
    {
        if (Times.Length == 1)
            return Values[0];
        time -= MathF.Floor(time);
        var stretches = _stretches ??= [.. Enumerable.Range(-1, _count + 1).Select(StretchFrom)];
        int index = _count;
        while (index > 0 && Times[index - 1] > time)
            index--;
        return stretches[index].At(time);
    }

    /// <summary>From one key to the next; -1 is the last one of the cycle before.</summary>
    private Stretch StretchFrom(int index)
    {
        var (from, start) = Key(index);
        var (to, end) = Key(index + 1);
        float width = to - from;
        if (width <= 0)
            return new(from, 0, start, default, default, default);
        var (before, previous) = Key(index - 1);
        var (after, next) = Key(index + 2);
        var speed = (end - start) / width;
        var startSpeed = Flow((start - previous) / MathF.Max(from - before, 1e-4f), speed) * width;
        var endSpeed = Flow(speed, (next - end) / MathF.Max(after - to, 1e-4f)) * width;
        return new(from, 1 / width, start, startSpeed, 3 * (end - start) - 2 * startSpeed - endSpeed, 2 * (start - end) + startSpeed + endSpeed);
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

    /// <summary>A cubic whose factors belong to the powers of the time since <paramref name="From"/>, as a share of the stretch.</summary>
    private readonly record struct Stretch(float From, float PerWidth, Vector3 Start, Vector3 Linear, Vector3 Square, Vector3 Cube)
    {
        public Vector3 At(float time)
        {
            float t = (time - From) * PerWidth;
            return Start + t * (Linear + t * (Square + t * Cube));
        }
    }
}

using System.Numerics;

namespace Festival.Engine;

/// <summary>A smooth curve through its knots. Written as "x y z x y z ...", relative to the object that holds it.</summary>
public sealed class Spline
{
    public Spline(params Vector3[] knots) => Knots = knots;

    public Vector3[] Knots { get; }

    /// <summary>Corners stay corners.</summary>
    public bool IsStraight { get; init; }

    /// <exception cref="FormatException">The numbers don't come in threes.</exception>
    public static Spline Parse(string text)
    {
        float[] numbers = Numbers.Parse(text.ReplaceLineEndings(" "));
        if (numbers.Length == 0 || numbers.Length % 3 != 0)
            throw new FormatException($"A curve needs three numbers for each knot, not {numbers.Length} altogether.");
        var knots = new Vector3[numbers.Length / 3];
        for (int i = 0; i < knots.Length; i++)
            knots[i] = new(numbers[3 * i], numbers[3 * i + 1], numbers[3 * i + 2]);
        return new(knots);
    }

    /// <summary>The place between two neighbouring knots, by a Catmull-Rom curve.</summary>
    public Vector3 Evaluate(int span, float share)
    {
        var (from, to) = (Knots[span], Knots[span + 1]);
        if (IsStraight)
            return Vector3.Lerp(from, to, share);
        // The ends go on as they came.
        var before = span > 0 ? Knots[span - 1] : 2 * from - to;
        var after = span + 2 < Knots.Length ? Knots[span + 2] : 2 * to - from;
        float square = share * share, cube = square * share;
        return 0.5f * (2 * from + (to - before) * share
            + (2 * before - 5 * from + 4 * to - after) * square
            + (3 * from - before - 3 * to + after) * cube);
    }
}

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

    /// <summary>The place between two neighbouring knots.</summary>
    public Vector3 Evaluate(int span, float share)
    {
        var (from, to) = (Knots[span], Knots[span + 1]);
        if (IsStraight)
            return Vector3.Lerp(from, to, share);
        var (leave, arrive) = (HandleAt(span), HandleAt(span + 1));
        float square = share * share, cube = square * share;
        return (2 * cube - 3 * square + 1) * from + (cube - 2 * square + share) * leave
            + (3 * square - 2 * cube) * to + (cube - square) * arrive;
    }

    /// <summary>
    /// Which way the curve passes a knot, and how far that reaches. The shorter of the two spans decides both:
    /// a long straight before a tight bend stays straight, and the bend never swings out and comes back.
    /// </summary>
    private Vector3 HandleAt(int knot)
    {
        // The ends go on as they came.
        if (knot == 0)
            return Knots[1] - Knots[0];
        if (knot == Knots.Length - 1)
            return Knots[knot] - Knots[knot - 1];
        var (before, after) = (Knots[knot] - Knots[knot - 1], Knots[knot + 1] - Knots[knot]);
        float toBefore = before.Length(), toAfter = after.Length();
        if (toBefore == 0 || toAfter == 0)
            return default;
        var way = before * (toAfter / toBefore) + after * (toBefore / toAfter);
        return way * (Math.Min(toBefore, toAfter) / (toBefore + toAfter));
    }
}

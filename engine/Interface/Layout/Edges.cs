namespace Festival.Engine;

/// <summary>Space on the four sides of a box, in the order of the templates.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public float Width => Left + Right;
    public float Height => Top + Bottom;

    /// <summary>Reads "all", "sides ends" or "left top right bottom".</summary>
    public static Edges Parse(string text) => Numbers.Parse(text) switch
    {
        [var all] => new(all, all, all, all),
        [var sides, var ends] => new(sides, ends, sides, ends),
        [var left, var top, var right, var bottom] => new(left, top, right, bottom),
        _ => throw new FormatException($"\"{text}\" needs one, two or four numbers."),
    };
}

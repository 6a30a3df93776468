namespace Festival.Engine;

/// <summary>
/// One character of a font. The box holds the letter with the room that its distance field takes: in em,
/// from the pen on the baseline, y upwards. The texture's first row is V 0, where the box has its top.
/// </summary>
public readonly record struct Glyph(
    float Advance, float Left, float Bottom, float Right, float Top,
    float U0, float V0, float U1, float V1)
{
    /// <summary>A space has a width and nothing to draw.</summary>
    public bool IsEmpty => Right <= Left;
}

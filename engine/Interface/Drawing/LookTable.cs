using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>Turns the styles of a theme into looks and into the rows that the interface's shader reads.</summary>
internal sealed class LookTable(Func<string, Vector4> color)
{
    /// <summary>Texels of a row; Shaders/interface.fs names them.</summary>
    private const int Texels = 10;

    private readonly List<Vector4> _texels = [];

    public Look Add(string name, IReadOnlyDictionary<string, string> attributes)
    {
        var row = new Vector4[Texels];
        string[]? fill = Words(attributes, attributes.ContainsKey("font") || attributes.ContainsKey("color") ? "color" : "fill");
        if (fill != null)
            (row[0], row[1]) = (color(fill[0]), color(fill[^1]));
        if ((Words(attributes, "outline") ?? Words(attributes, "border")) is [var border, var borderColor])
            (row[2], row[7].X) = (color(borderColor), Number(border));
        if (Words(attributes, "rim") is [var rim, var rimColor])
            (row[3], row[7].Y) = (color(rimColor), Number(rim));
        if (Words(attributes, "lip") is [var lip, var lipColor])
            (row[4], row[7].Z) = (color(lipColor), Number(lip));
        if (attributes.TryGetValue("radius", out string? radius))
            row[6] = Radii(Numbers.Parse(radius));
        if (attributes.TryGetValue("gloss", out string? gloss))
            row[8].Z = Number(gloss);
        if (Words(attributes, "pattern") is [var pattern, var strength])
            (row[8].W, row[9].X) = (PatternNumber(pattern), Number(strength));
        var shadow = Vector2.Zero;
        if (Words(attributes, "shadow") is [var right, var down, var blur, var shadowColor])
        {
            shadow = new(Number(right), -Number(down));
            (row[8].X, row[8].Y, row[7].W, row[5]) = (shadow.X, -shadow.Y, Number(blur), color(shadowColor));
        }
        _texels.AddRange(row);
        return new Look(name, _texels.Count / Texels - 1, attributes)
        {
            ShadowOffset = shadow,
            Pattern = (int)row[8].W,
            Reach = row[7].W + MathF.Max(MathF.Abs(shadow.X), MathF.Abs(shadow.Y)),
            IsOpaque = row[0].W == 1 && row[1].W == 1 && (row[7].X == 0 || row[2].W == 1) && (row[7].Z == 0 || row[4].W == 1),
            UpperCorners = MathF.Max(row[6].X, row[6].Y),
            LowerCorners = MathF.Max(row[6].Z, row[6].W),
        };
    }

    public TextureData ToTexture() => new("looks", Texels, _texels.Count / Texels, TextureFormat.Floats,
        MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(_texels)).ToArray())
    {
        Filter = TextureFilter.Point,
    };

    private static string[]? Words(IReadOnlyDictionary<string, string> attributes, string name) =>
        attributes.TryGetValue(name, out string? value) ? value.Split(' ', StringSplitOptions.RemoveEmptyEntries) : null;

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Top left, top right, bottom right, bottom left; two numbers stand for the upper and the lower pair.</summary>
    private static Vector4 Radii(float[] values) => values switch
    {
        [var all] => new(all),
        [var top, var bottom] => new(top, top, bottom, bottom),
        [var topLeft, var topRight, var bottomRight, var bottomLeft] => new(topLeft, topRight, bottomRight, bottomLeft),
        _ => throw new FormatException("A radius has one, two or four numbers."),
    };

    private static int PatternNumber(string pattern) => pattern switch
    {
        "stripes" => 1,
        "dots" => 2,
        "rays" => 3,
        _ => throw new FormatException($"There is no pattern {pattern}."),
    };
}

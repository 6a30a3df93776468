using SkiaSharp;

namespace Festival.Content;

/// <summary>A font file at one weight.</summary>
internal sealed class FontFile
{
    private readonly SKFont _font;

    public FontFile(string file, int weight)
    {
        Data = SKData.CreateCopy(Woff2.Unpack(File.ReadAllBytes(file)));
        using var typeface = SKTypeface.FromData(Data) ?? throw new InvalidDataException($"{file} holds no font.");
        var axis = typeface.VariationDesignParameters.Single(axis => axis.Tag.ToString() == "wght");
        Weight = Math.Clamp(weight, axis.Min, axis.Max);
        _font = new(typeface.Clone([new SKFontVariationPositionCoordinate { Axis = axis.Tag, Value = Weight }]));
    }

    public SKData Data { get; }
    public float Weight { get; }

    /// <summary>The glyph of a character; 0 when the file lacks it.</summary>
    public ushort Glyph(int character) => _font.GetGlyph(character);

    public SKFont AtSize(float size) => new(_font.Typeface, size) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
}

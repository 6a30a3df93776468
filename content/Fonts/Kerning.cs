using HarfBuzzSharp;

namespace Festival.Content;

/// <summary>Asks a font how far its letters move together: "AV" stands closer than "AH".</summary>
internal static class Kerning
{
    private const int UnitsPerEm = 1000;
    private const int Invisible = 8;

    private static readonly Feature[] OnlyKerning =
        [new(new Tag('l', 'i', 'g', 'a'), 0), new(new Tag('c', 'l', 'i', 'g'), 0), new(new Tag('c', 'a', 'l', 't'), 0), new(new Tag('c', 'c', 'm', 'p'), 0)];

    public static Dictionary<(int Left, int Right), float> Read(FontFile file, IReadOnlyList<int> characters)
    {
        var pairs = new Dictionary<(int, int), float>();
        using var blob = new Blob(file.Data.Data, (int)file.Data.Size, MemoryMode.ReadOnly);
        using var face = new Face(blob, 0);
        using var font = new Font(face);
        font.SetScale(UnitsPerEm, UnitsPerEm);
        font.SetVariations([new Variation { Tag = new Tag('w', 'g', 'h', 't'), Value = file.Weight }]);
        foreach (int left in characters)
            ReadRow(font, left, characters, pairs);
        return pairs;
    }

    // One line "AaAbAcAd..." tells how A stands before each other letter.
    private static void ReadRow(Font font, int left, IReadOnlyList<int> characters, Dictionary<(int, int), float> pairs)
    {
        var line = new int[characters.Count * 2];
        for (int i = 0; i < characters.Count; i++)
            (line[2 * i], line[2 * i + 1]) = (left, characters[i]);
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddCodepoints(line);
        buffer.GuessSegmentProperties();
        font.Shape(buffer, OnlyKerning);
        if (buffer.Length != line.Length || !font.TryGetNominalGlyph(left, out uint glyph))
            return;
        int advance = font.GetHorizontalGlyphAdvance(glyph);
        var positions = buffer.GetGlyphPositionSpan();
        for (int i = 0; i < characters.Count; i++)
        {
            int moved = positions[2 * i].XAdvance - advance;
            if (Math.Abs(moved) >= Invisible)
                pairs[(left, characters[i])] = moved / (float)UnitsPerEm;
        }
    }
}

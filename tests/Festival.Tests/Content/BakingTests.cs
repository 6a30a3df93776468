using Festival.Content;

namespace Festival.Tests.Content;

public sealed class BakingTests
{
    // The SVG library draws the constants of colour matrices wrongly; we mend the drawings first.
    // When this fails after an update of the library, it has been repaired and our mending has to go.
    [Fact]
    public void A_colour_matrix_that_gives_half_bakes_to_half()
    {
        using var picture = SvgDrawing.Draw("""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8">
              <filter id="half"><feColorMatrix values="0 0 0 0 0.5 0 0 0 0 0.5 0 0 0 0 0.5 0 0 0 1 0" color-interpolation-filters="sRGB"/></filter>
              <rect width="8" height="8" filter="url(#half)"/>
            </svg>
            """, 16);
        Assert.InRange(picture.GetPixel(8, 8).Red, 127, 129);
    }

    [Theory]
    [InlineData("en", "Main Stage 1,234,567 – “Encore!”")]
    [InlineData("de", "Größe überprüfen")]
    [InlineData("ru", "Главная сцена, ёлка")]
    [InlineData("ja", "メインステージをひらく")]
    [InlineData("zh-Hant", "繁體中文，日本語，한국어")]
    public void Both_fonts_write_every_language(string language, string text)
    {
        var atlas = FontAtlas.Load(ContentFolder.Find(), FontAtlas.NameFor(language));
        foreach (var face in atlas.Faces)
            Assert.All(text.EnumerateRunes(), rune => Assert.True(face.Has(rune.Value), $"{face.Name} lacks {rune}"));
    }

    [Fact]
    public void A_letter_lies_where_its_glyph_says()
    {
        var atlas = FontAtlas.Load(ContentFolder.Find(), "latin");
        var pixels = atlas.Texture.ReadPixels();
        ref readonly var letter = ref atlas.Face("display").Find('L');

        Assert.True(Inside(0.15f, 0.4f, letter), "the stem");
        Assert.True(Inside(0.35f, 0.06f, letter), "the foot, on the baseline");
        Assert.False(Inside(0.4f, 0.4f, letter), "the room beside the stem");

        bool Inside(float x, float y, in Glyph glyph)
        {
            float u = float.Lerp(glyph.U0, glyph.U1, (x - glyph.Left) / (glyph.Right - glyph.Left));
            float v = float.Lerp(glyph.V1, glyph.V0, (y - glyph.Bottom) / (glyph.Top - glyph.Bottom));
            return pixels[(int)(v * atlas.Texture.Height) * atlas.Texture.Width + (int)(u * atlas.Texture.Width)] > 127;
        }
    }
}

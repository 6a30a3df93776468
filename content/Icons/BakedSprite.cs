using System.Runtime.InteropServices;
using SkiaSharp;

namespace Festival.Content;

/// <summary>A finished picture, its colours multiplied with their alpha.</summary>
/// <param name="Margin">Pixels on each side that only a sticker edge and its shadow take up.</param>
internal sealed record BakedSprite(string Name, int Margin, int Width, int Height, byte[] Pixels)
{
    private const int HeaderSize = 8;

    public static BakedSprite Cached(ContentBuild build, string name, string recipe, int margin, Func<SKBitmap> paint)
    {
        byte[] baked = build.Cached(recipe, () =>
        {
            using var picture = paint();
            return [.. MemoryMarshal.AsBytes<int>([picture.Width, picture.Height]), .. picture.GetPixelSpan()];
        });
        var size = MemoryMarshal.Cast<byte, int>(baked.AsSpan(0, HeaderSize));
        return new(name, margin, size[0], size[1], baked[HeaderSize..]);
    }
}

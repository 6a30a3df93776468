using System.Numerics;
using SkiaSharp;

namespace Festival.Content.Models;

/// <summary>Draws shapes to pictures without a window, the same on every machine.</summary>
internal static class Picture
{
    /// <summary>Pixels are drawn so many times finer each way and then averaged.</summary>
    private const int Fineness = 3;

    /// <summary>Rows that are drawn in one go.</summary>
    private const int Strip = 32;

    /// <summary>The shape alone, before a clear background.</summary>
    public static SKBitmap Draw(Shape shape, Matrix4x4 viewProjection, Daylight light, int width, int height)
    {
        var screen = new ScreenShape(shape, viewProjection, width * Fineness, height * Fineness);
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Parallel.For(0, (height + Strip - 1) / Strip, strip =>
        {
            int top = strip * Strip, rows = Math.Min(Strip, height - top);
            var raster = new Raster(screen, top * Fineness, rows * Fineness, hidesBacks: true);
            var pixels = bitmap.GetPixelSpan(0, top);
            for (int y = 0; y < rows; y++)
                for (int x = 0; x < width; x++)
                    Write(pixels.Slice((y * width + x) * 4, 4), Average(raster, shape, light, x * Fineness, (top + y) * Fineness));
        });
        return bitmap;
    }

    private static Vector4 Average(Raster raster, Shape shape, Daylight light, int left, int top)
    {
        var sum = Vector4.Zero;
        for (int i = 0; i < Fineness * Fineness; i++)
            if (raster.TryFind(left + i % Fineness, top + i / Fineness, out int triangle, out var shares))
                sum += new Vector4(Vector3.Clamp(Shade(shape, light, triangle * 3, shares), Vector3.Zero, Vector3.One), 1);
        return sum / (Fineness * Fineness);
    }

    private static Vector3 Shade(Shape shape, Daylight light, int index, Vector3 shares)
    {
        var vertices = shape.Span;
        ref var a = ref vertices[shape.Indices[index]];
        ref var b = ref vertices[shape.Indices[index + 1]];
        ref var c = ref vertices[shape.Indices[index + 2]];
        return light.Shade(
            a.Position * shares.X + b.Position * shares.Y + c.Position * shares.Z,
            Vector3.Normalize(a.Normal * shares.X + b.Normal * shares.Y + c.Normal * shares.Z),
            a.Color * shares.X + b.Color * shares.Y + c.Color * shares.Z,
            a.Occlusion * shares.X + b.Occlusion * shares.Y + c.Occlusion * shares.Z,
            a.Glow);
    }

    private static void Write(Span<byte> pixel, Vector4 color)
    {
        for (int i = 0; i < 4; i++)
            pixel[i] = (byte)(color[i] * 255 + 0.5f);
    }
}

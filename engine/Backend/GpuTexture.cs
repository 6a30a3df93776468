using Raylib_cs;

namespace Festival.Engine;

/// <summary>The card's copy of a picture from memory.</summary>
internal sealed unsafe class GpuTexture : IDisposable
{
    private const int MagnifyFilter = 0x2800, MinifyFilter = 0x2801, WrapX = 0x2802, WrapY = 0x2803;
    private const int Nearest = 0x2600, Linear = 0x2601, LinearMipmaps = 0x2703, Repeat = 0x2901, Clamp = 0x812F;

    /// <summary>No shader has so many textures. What is made there takes the place of none that is about to be drawn with.</summary>
    private const int FreeUnit = 15;

    public GpuTexture(TextureData texture)
    {
        UseFreeUnit();
        var format = PixelFormatOf(texture.Format);
        int levels = texture.Levels;
        using (var pixels = texture.TakePixels())
            fixed (byte* first = pixels.Bytes)
                Id = levels > 1 && SoftwareDriver.IsCurrent() ? SoftwareDriver.LoadTexture(first, texture.Width, texture.Height, levels)
                    : Rlgl.LoadTexture(first, texture.Width, texture.Height, format, levels);
        if (texture.Filter == TextureFilter.Mipmaps && levels == 1)
            Rlgl.GenTextureMipmaps(Id, texture.Width, texture.Height, format, &levels);
        SetSampling(Id, texture);
    }

    public uint Id { get; }

    public void Dispose() => Rlgl.UnloadTexture(Id);

    /// <summary>A shader may have its textures already when the last of them has to be made.</summary>
    public static void UseFreeUnit() => Rlgl.ActiveTextureSlot(FreeUnit);

    public static void SetSampling(uint id, Texture texture)
    {
        int wrap = texture.Repeats ? Repeat : Clamp;
        Rlgl.TextureParameters(id, MagnifyFilter, texture.Filter == TextureFilter.Point ? Nearest : Linear);
        Rlgl.TextureParameters(id, MinifyFilter, texture.Filter switch
        {
            TextureFilter.Point => Nearest,
            TextureFilter.Linear => Linear,
            _ => LinearMipmaps,
        });
        Rlgl.TextureParameters(id, WrapX, wrap);
        Rlgl.TextureParameters(id, WrapY, wrap);
    }

    private static PixelFormat PixelFormatOf(TextureFormat format) => format switch
    {
        TextureFormat.Grey => PixelFormat.UncompressedGrayscale,
        TextureFormat.Premultiplied => PixelFormat.UncompressedR8G8B8A8,
        TextureFormat.Halves => PixelFormat.UncompressedR16G16B16A16,
        _ => PixelFormat.UncompressedR32G32B32A32,
    };
}

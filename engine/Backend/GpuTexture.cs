using Raylib_cs;

namespace Festival.Engine;

/// <summary>The card's copy of a picture from memory.</summary>
internal sealed unsafe class GpuTexture : IDisposable
{
    private const int MagnifyFilter = 0x2800, MinifyFilter = 0x2801, WrapX = 0x2802, WrapY = 0x2803;
    private const int Nearest = 0x2600, Linear = 0x2601, LinearMipmaps = 0x2703, Repeat = 0x2901, Clamp = 0x812F;

    private readonly TextureFormat _format;
    private readonly bool _hasMipmaps;
    private int _version;

    public GpuTexture(TextureData texture)
    {
        _format = texture.Format;
        _version = texture.Version;
        _hasMipmaps = texture.Filter == TextureFilter.Mipmaps && texture.Levels == 1;
        fixed (byte* pixels = texture.ReadPixels())
            Id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormatOf(_format), texture.Levels);
        UpdateMipmaps(texture);
        SetSampling(Id, texture);
    }

    public uint Id { get; }

    public void Follow(TextureData texture)
    {
        if (_version == texture.Version)
            return;
        _version = texture.Version;
        fixed (byte* pixels = texture.ReadPixels())
            Rlgl.UpdateTexture(Id, 0, 0, texture.Width, texture.Height, PixelFormatOf(_format), pixels);
        UpdateMipmaps(texture);
    }

    public void Dispose() => Rlgl.UnloadTexture(Id);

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

    private void UpdateMipmaps(TextureData texture)
    {
        int levels = 1;
        if (_hasMipmaps)
            Rlgl.GenTextureMipmaps(Id, texture.Width, texture.Height, PixelFormatOf(_format), &levels);
    }

    private static PixelFormat PixelFormatOf(TextureFormat format) => format switch
    {
        TextureFormat.Grey => PixelFormat.UncompressedGrayscale,
        TextureFormat.Premultiplied => PixelFormat.UncompressedR8G8B8A8,
        TextureFormat.Halves => PixelFormat.UncompressedR16G16B16A16,
        _ => PixelFormat.UncompressedR32G32B32A32,
    };
}

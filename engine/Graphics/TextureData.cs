using System.IO.Compression;

namespace Festival.Engine;

public enum TextureFormat
{
    /// <summary>One byte a pixel, for distance fields and masks.</summary>
    Grey,

    /// <summary>Four bytes a pixel, the colours multiplied with their alpha.</summary>
    Premultiplied,

    /// <summary>Four half floats a pixel.</summary>
    Halves,

    /// <summary>Four floats a pixel.</summary>
    Floats,
}

/// <summary>
/// A picture as data: built once, shared by all games, uploaded by the backend when first drawn.
/// The pixels stay in their file until somebody asks; a game without a window never reads them.
/// </summary>
public sealed class TextureData(string name, int width, int height, TextureFormat format, Func<byte[]> readPixels) : Texture(name)
{
    /// <summary>A picture made by the game itself.</summary>
    public TextureData(string name, int width, int height, TextureFormat format, byte[] pixels) : this(name, width, height, format, () => pixels)
    {
    }

    public override int Width { get; } = width;
    public override int Height { get; } = height;
    public TextureFormat Format { get; } = format;

    /// <summary>Rises with every change, so that the backend knows when to upload anew.</summary>
    public int Version { get; private set; }

    /// <summary>Call after writing to the pixels of a picture that belongs to one game alone.</summary>
    public void MarkChanged() => Version++;

    public static int BytesPerPixel(TextureFormat format) => format switch
    {
        TextureFormat.Grey => 1,
        TextureFormat.Premultiplied => 4,
        TextureFormat.Halves => 8,
        _ => 16,
    };

    /// <summary>The rows from the top, without gaps.</summary>
    public byte[] ReadPixels() => readPixels();

    public static TextureData Load(string file)
    {
        using var reader = new BinaryReader(File.OpenRead(file));
        var (width, height, format) = ReadHeader(reader);
        return new(Path.GetFileNameWithoutExtension(file), width, height, format, () => ReadPixels(file))
        {
            Filter = format == TextureFormat.Premultiplied ? TextureFilter.Mipmaps : TextureFilter.Linear,
        };
    }

    public static byte[] Encode(int width, int height, TextureFormat format, ReadOnlySpan<byte> pixels)
    {
        var bytes = new MemoryStream();
        using (var writer = new BinaryWriter(bytes, System.Text.Encoding.UTF8, leaveOpen: true))
        {
            writer.Write((ushort)width);
            writer.Write((ushort)height);
            writer.Write((byte)format);
        }
        using (var packed = new DeflateStream(bytes, CompressionLevel.Optimal))
            packed.Write(pixels);
        return bytes.ToArray();
    }

    private static byte[] ReadPixels(string file)
    {
        using var reader = new BinaryReader(File.OpenRead(file));
        var (width, height, format) = ReadHeader(reader);
        byte[] pixels = new byte[width * height * BytesPerPixel(format)];
        using var packed = new DeflateStream(reader.BaseStream, CompressionMode.Decompress);
        packed.ReadExactly(pixels);
        return pixels;
    }

    private static (int Width, int Height, TextureFormat Format) ReadHeader(BinaryReader reader) =>
        (reader.ReadUInt16(), reader.ReadUInt16(), (TextureFormat)reader.ReadByte());
}

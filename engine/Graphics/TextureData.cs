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
public sealed class TextureData(string name, int width, int height, TextureFormat format, Func<PixelMemory> readPixels) : Texture(name)
{
    private Task<PixelMemory>? _ahead;

    /// <summary>A picture made by the game itself.</summary>
    public TextureData(string name, int width, int height, TextureFormat format, Func<byte[]> make) : this(name, width, height, format, () => PixelMemory.CopyOf(make()))
    {
    }

    public TextureData(string name, int width, int height, TextureFormat format, byte[] pixels) : this(name, width, height, format, () => pixels)
    {
    }

    public override int Width { get; } = width;
    public override int Height { get; } = height;
    public TextureFormat Format { get; } = format;

    /// <summary>How many sizes <see cref="ReadPixels"/> gives: 1, or all of them down to a single pixel.</summary>
    public int Levels { get; private init; } = 1;

    public static int BytesPerPixel(TextureFormat format) => format switch
    {
        TextureFormat.Grey => 1,
        TextureFormat.Premultiplied => 4,
        TextureFormat.Halves => 8,
        _ => 16,
    };

    /// <summary>Lets another thread read the pixels that will soon be drawn.</summary>
    public Task ReadAhead() => _ahead ??= Task.Run(readPixels);

    /// <summary>The rows from the top, without gaps; then those of the smaller copies.</summary>
    public byte[] ReadPixels()
    {
        using var pixels = TakePixels();
        return pixels.Bytes.ToArray();
    }

    /// <summary>The same for somebody who needs them only once.</summary>
    internal PixelMemory TakePixels() => Interlocked.Exchange(ref _ahead, null) is { } ahead ? ahead.GetAwaiter().GetResult() : readPixels();

    public static TextureData Load(string file)
    {
        using var reader = new BinaryReader(File.OpenRead(file));
        var (width, height, format) = ReadHeader(reader);
        bool isColoured = format == TextureFormat.Premultiplied;
        return new(Path.GetFileNameWithoutExtension(file), width, height, format, () => ReadPixels(file))
        {
            Filter = isColoured ? TextureFilter.Mipmaps : TextureFilter.Linear,
            Levels = isColoured ? LevelsOf(width, height) : 1,
        };
    }

    /// <summary>The file of a picture. Coloured ones bring all their smaller copies, which take long to make where the processor draws.</summary>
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
        {
            packed.Write(pixels);
            for (int levels = format == TextureFormat.Premultiplied ? LevelsOf(width, height) : 1; levels > 1; levels--)
            {
                pixels = Halve(pixels, width, height);
                packed.Write(pixels);
                (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            }
        }
        return bytes.ToArray();
    }

    private static int LevelsOf(int width, int height) => 1 + int.Log2(Math.Max(width, height));

    private static byte[] Halve(ReadOnlySpan<byte> pixels, int width, int height)
    {
        int columns = Math.Max(1, width / 2), rows = Math.Max(1, height / 2);
        int right = width > 1 ? 4 : 0, below = height > 1 ? 4 * width : 0;
        byte[] half = new byte[columns * rows * 4];
        for (int i = 0; i < half.Length; i++)
        {
            int pixel = i / 4, from = (pixel / columns * 2 * width + pixel % columns * 2) * 4 + i % 4;
            half[i] = (byte)((pixels[from] + pixels[from + right] + pixels[from + below] + pixels[from + right + below] + 2) / 4);
        }
        return half;
    }

    private static PixelMemory ReadPixels(string file)
    {
        using var reader = new BinaryReader(File.OpenRead(file));
        var (width, height, format) = ReadHeader(reader);
        int size = 0;
        for (int level = format == TextureFormat.Premultiplied ? LevelsOf(width, height) - 1 : 0; level >= 0; level--)
            size += Math.Max(1, width >> level) * Math.Max(1, height >> level) * BytesPerPixel(format);
        var pixels = new PixelMemory(size);
        using var packed = new DeflateStream(reader.BaseStream, CompressionMode.Decompress);
        packed.ReadExactly(pixels.Bytes);
        return pixels;
    }

    private static (int Width, int Height, TextureFormat Format) ReadHeader(BinaryReader reader) =>
        (reader.ReadUInt16(), reader.ReadUInt16(), (TextureFormat)reader.ReadByte());
}

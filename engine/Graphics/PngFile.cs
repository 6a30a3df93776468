using System.Buffers.Binary;
using System.IO.Compression;

namespace Festival.Engine;

/// <summary>Writes screenshots.</summary>
public static class PngFile
{
    private const int HeaderLength = 13;
    private static readonly uint[] Table = MakeTable();

    /// <param name="picture">Four bytes a pixel, as captures have.</param>
    public static void Save(string path, TextureData picture)
    {
        using var file = File.Create(path);
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        byte[] header = new byte[HeaderLength];
        BinaryPrimitives.WriteInt32BigEndian(header, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), picture.Height);
        // Eight bits a channel, with alpha.
        (header[8], header[9]) = (8, 6);
        WriteChunk(file, "IHDR"u8, header);
        WriteChunk(file, "IDAT"u8, Pack(picture));
        WriteChunk(file, "IEND"u8, []);
    }

    private static byte[] Pack(TextureData picture)
    {
        byte[] pixels = picture.ReadPixels();
        int stride = picture.Width * 4;
        var packed = new MemoryStream();
        using (var stream = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            for (int row = 0; row < picture.Height; row++)
            {
                stream.WriteByte(0);
                stream.Write(pixels, row * stride, stride);
            }
        return packed.ToArray();
    }

    private static void WriteChunk(Stream file, ReadOnlySpan<byte> name, byte[] data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(name);
        file.Write(data);
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Sum(Sum(uint.MaxValue, name), data));
        file.Write(number);
    }

    private static uint Sum(uint sum, ReadOnlySpan<byte> bytes)
    {
        foreach (byte value in bytes)
            sum = Table[(byte)(sum ^ value)] ^ sum >> 8;
        return sum;
    }

    private static uint[] MakeTable()
    {
        uint[] table = new uint[256];
        for (uint i = 0; i < table.Length; i++)
        {
            uint value = i;
            for (int bit = 0; bit < 8; bit++)
                value = (value & 1) != 0 ? value >> 1 ^ 0xEDB88320 : value >> 1;
            table[i] = value;
        }
        return table;
    }
}

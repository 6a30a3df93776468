using System.Buffers.Binary;

namespace Festival.Content;

/// <summary>Writes the number formats of font files.</summary>
internal sealed class BigEndianWriter
{
    private readonly MemoryStream _stream = new();

    public int Length => (int)_stream.Length;

    public void Byte(int value) => _stream.WriteByte((byte)value);

    public void UInt16(int value)
    {
        Span<byte> bytes = stackalloc byte[2];
        BinaryPrimitives.WriteUInt16BigEndian(bytes, (ushort)value);
        _stream.Write(bytes);
    }

    public void UInt32(uint value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, value);
        _stream.Write(bytes);
    }

    public void Bytes(ReadOnlySpan<byte> bytes) => _stream.Write(bytes);

    /// <summary>Tables and glyphs start at multiples of four.</summary>
    public void Align()
    {
        while (_stream.Length % 4 != 0)
            _stream.WriteByte(0);
    }

    public byte[] ToArray() => _stream.ToArray();
}

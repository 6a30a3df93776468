using System.Buffers.Binary;

namespace Festival.Content;

/// <summary>Reads the number formats of font files, one after the other.</summary>
internal ref struct BigEndianReader(ReadOnlySpan<byte> data)
{
    private readonly ReadOnlySpan<byte> _data = data;

    public int Position { get; set; }

    public byte Byte() => _data[Position++];
    public ushort UInt16() => BinaryPrimitives.ReadUInt16BigEndian(Bytes(2));
    public short Int16() => (short)UInt16();
    public uint UInt32() => BinaryPrimitives.ReadUInt32BigEndian(Bytes(4));

    public ReadOnlySpan<byte> Bytes(int count)
    {
        Position += count;
        return _data.Slice(Position - count, count);
    }

    /// <summary>Seven bits a byte, the highest first; the last byte has its top bit clear.</summary>
    public int PackedLength()
    {
        int value = 0;
        while (true)
        {
            byte next = Byte();
            value = value << 7 | next & 0x7F;
            if (next < 0x80)
                return value;
        }
    }

    /// <summary>One byte for small numbers, two or three for others.</summary>
    public int PackedCount() => Byte() switch
    {
        253 => UInt16(),
        254 => Byte() + 506,
        255 => Byte() + 253,
        var small => small,
    };
}

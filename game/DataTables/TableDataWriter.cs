/*
 * Builds a table's bytes in memory, value after value in the order of the calls. No types are
 * written along, so a reader has to make the matching calls in the same order. ToArray copies out
 * what has been written so far.
 */
using System.Buffers.Binary;
using System.Text;

namespace Festival.Game.DataTables;

/// <summary>Writes what <see cref="TableDataReader"/> reads.</summary>
public sealed class TableDataWriter
{
    private readonly MemoryStream _bytes = new();

    public byte[] ToArray() => _bytes.ToArray();

    /// <summary>In the shortest form that holds the value.</summary>
    public void WriteInt(int value)
    {
        uint bits = (uint)value;
        int length = bits < 1u << 7 ? 1 : bits < 1u << 14 ? 2 : bits < 1u << 21 ? 3 : bits < 1u << 28 ? 4 : 5;
        // Lengths 1 to 5 give 0x00, 0x80, 0xC0, 0xE0 and 0xF0. For 300 the length is 2, and 0x012C
        // | 0x8000 goes out as 0x81 0x2C.
        uint mark = 0xFFu << (9 - length) & 0xFF;
        // The value needs its full 32 bits here, so the mark takes a byte of its own. Negative
        // numbers land here, as their top bit is set.
        if (length == 5)
            _bytes.WriteByte((byte)mark);
        else
            bits |= mark << 8 * (length - 1);
        for (int shift = 8 * (Math.Min(length, 4) - 1); shift >= 0; shift -= 8)
            _bytes.WriteByte((byte)(bits >> shift));
    }

    public void WriteFloat(float value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteSingleLittleEndian(bytes, value);
        _bytes.Write(bytes);
    }

    public void WriteBool(bool value) => _bytes.WriteByte(value ? (byte)1 : (byte)0);

    public void WriteString(string value)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(value);
        WriteInt(bytes.Length);
        _bytes.Write(bytes);
    }
}

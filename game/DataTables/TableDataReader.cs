/*
 * Decodes the values of one table's file from a byte array in memory. The read methods share one
 * position, so they must be called in the order in which the values were written; the bytes do not
 * tell their types. Need runs before bytes are taken and throws a TableDataError if too few are
 * left.
 */
using System.Buffers.Binary;
using System.Text;

namespace Festival.Game.DataTables;

/// <summary>Walks through the bytes of one table's file.</summary>
public sealed class TableDataReader(byte[] bytes)
{
    private int _position;

    public int Remaining => bytes.Length - _position;

    /// <summary>One to five bytes, most significant first; the leading bits of the first tell how many.</summary>
    public int ReadInt()
    {
        Need(1);
        uint first = bytes[_position];
        if (first < 0x80)
        {
            _position++;
            return (int)first;
        }
        int length = first < 0xC0 ? 2 : first < 0xE0 ? 3 : first < 0xF0 ? 4 : 5;
        Need(length);
        // Takes the length mark off the first byte: for 0x81 0x2C the length is 2, 0x81 & 0x3F
        // leaves 1, and 1 << 8 | 0x2C gives 300. Of five bytes the first is only the mark.
        uint value = length == 5 ? 0 : first & (0xFFu >> length);
        for (int i = 1; i < length; i++)
            value = value << 8 | bytes[_position + i];
        _position += length;
        return (int)value;
    }

    public float ReadFloat()
    {
        Need(4);
        float value = BinaryPrimitives.ReadSingleLittleEndian(bytes.AsSpan(_position));
        _position += 4;
        return value;
    }

    public bool ReadBool()
    {
        Need(1);
        return bytes[_position++] != 0;
    }

    public string ReadString()
    {
        int length = ReadInt();
        // The length counts UTF-8 bytes, not letters.
        if (length <= 0)
            return "";
        Need(length);
        string value = Encoding.UTF8.GetString(bytes, _position, length);
        _position += length;
        return value;
    }

    private void Need(int count)
    {
        if (count > Remaining)
            throw new TableDataError($"The file ends at byte {bytes.Length}, in the middle of a value.");
    }
}

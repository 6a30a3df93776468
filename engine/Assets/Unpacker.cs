using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Festival.Engine;

/// <summary>Reads what <see cref="Packer"/> wrote.</summary>
public sealed class Unpacker
{
    private readonly string _file;
    private readonly byte[] _values;
    private int _at;

    public Unpacker(string file)
    {
        _file = file;
        using var stream = File.OpenRead(file);
        Span<byte> length = stackalloc byte[sizeof(int)];
        stream.ReadExactly(length);
        _values = new byte[BitConverter.ToInt32(length)];
        stream.ReadExactly(_values);
    }

    public T Read<T>() where T : unmanaged => MemoryMarshal.Read<T>(Take(Unsafe.SizeOf<T>()));

    public T[] ReadArray<T>() where T : unmanaged
    {
        int count = Read<int>();
        return MemoryMarshal.Cast<byte, T>(Take(checked(count * Unsafe.SizeOf<T>()))).ToArray();
    }

    /// <summary>An array that is fetched from the file when it is first asked for.</summary>
    public (int Count, Func<T[]> Fetch) ReadLater<T>() where T : unmanaged
    {
        long start = sizeof(int) + _values.Length + Read<int>();
        int count = Read<int>();
        string file = _file;
        return (count, () =>
        {
            var values = new T[count];
            using var stream = File.OpenRead(file);
            stream.Position = start;
            stream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
            return values;
        }
        );
    }

    public string ReadString() => Encoding.UTF8.GetString(Take(Read<int>()));

    public T[] ReadList<T>(Func<T> read)
    {
        var items = new T[Read<int>()];
        for (int i = 0; i < items.Length; i++)
            items[i] = read();
        return items;
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        var span = _values.AsSpan(_at, count);
        _at += count;
        return span;
    }
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Festival.Engine;

/// <summary>Writes plain values and arrays of them, to be read back by <see cref="Unpacker"/> without any conversion.</summary>
public sealed class Packer
{
    private readonly MemoryStream _bytes = new();

    public byte[] ToArray() => _bytes.ToArray();

    public void Write<T>(T value) where T : unmanaged => _bytes.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    public void WriteArray<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        Write(values.Length);
        _bytes.Write(MemoryMarshal.AsBytes(values));
    }

    public void Write(string text) => WriteArray<byte>(Encoding.UTF8.GetBytes(text));

    public void WriteList<T>(IReadOnlyCollection<T> items, Action<T> write)
    {
        Write(items.Count);
        foreach (var item in items)
            write(item);
    }
}

/// <summary>Reads what <see cref="Packer"/> wrote.</summary>
public sealed class Unpacker(byte[] bytes)
{
    private int _at;

    public T Read<T>() where T : unmanaged => MemoryMarshal.Read<T>(Take(Unsafe.SizeOf<T>()));

    public T[] ReadArray<T>() where T : unmanaged
    {
        int count = Read<int>();
        return MemoryMarshal.Cast<byte, T>(Take(checked(count * Unsafe.SizeOf<T>()))).ToArray();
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
        var span = bytes.AsSpan(_at, count);
        _at += count;
        return span;
    }
}

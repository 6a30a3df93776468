using System.Runtime.InteropServices;
using System.Text;

namespace Festival.Engine;

/// <summary>
/// Writes plain values and arrays of them, to be read back by <see cref="Unpacker"/> without any conversion.
/// Long arrays go to the end of the file, where they wait until somebody needs them.
/// </summary>
public sealed class Packer
{
    private readonly MemoryStream _values = new(), _later = new();

    public byte[] ToArray() => [.. BitConverter.GetBytes((int)_values.Length), .. _values.ToArray(), .. _later.ToArray()];

    public void Write<T>(T value) where T : unmanaged => _values.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    public void WriteArray<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        Write(values.Length);
        _values.Write(MemoryMarshal.AsBytes(values));
    }

    public void WriteLater<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        Write((int)_later.Length);
        Write(values.Length);
        _later.Write(MemoryMarshal.AsBytes(values));
    }

    public void Write(string text) => WriteArray<byte>(Encoding.UTF8.GetBytes(text));

    public void WriteList<T>(IReadOnlyCollection<T> items, Action<T> write)
    {
        Write(items.Count);
        foreach (var item in items)
            write(item);
    }
}

using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>
/// The pixels of a picture on its way to the card. They are tens of megabytes for a moment:
/// the garbage collector would keep the room for them, so they lie outside of it.
/// </summary>
public sealed unsafe class PixelMemory : SafeHandle
{
    private readonly int _length;

    public PixelMemory(int length) : base(0, ownsHandle: true)
    {
        _length = length;
        SetHandle((nint)NativeMemory.Alloc((nuint)length));
    }

    public override bool IsInvalid => handle == 0;

    /// <summary>Valid until this is disposed of.</summary>
    public Span<byte> Bytes => new((void*)handle, _length);

    public static PixelMemory CopyOf(ReadOnlySpan<byte> pixels)
    {
        var copy = new PixelMemory(pixels.Length);
        pixels.CopyTo(copy.Bytes);
        return copy;
    }

    protected override bool ReleaseHandle()
    {
        NativeMemory.Free((void*)handle);
        return true;
    }
}

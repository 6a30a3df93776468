using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>A piece of sound: plain samples (.wav) when short, packed ones (.qoa) when long. The samples are read when a device first wants them.</summary>
public sealed class AudioClip
{
    public const int Rate = 44100;

    private const int HeaderBytes = 44;

    private readonly Lazy<byte[]> _data;
    private readonly bool _isPacked;

    public AudioClip(string name, byte[] data) : this(name, data, data.Length, new Lazy<byte[]>(data))
    {
    }

    private AudioClip(string name, ReadOnlySpan<byte> header, long bytes, Lazy<byte[]> data)
    {
        (Name, _data) = (name, data);
        _isPacked = header.StartsWith("qoaf"u8);
        Samples = _isPacked ? BinaryPrimitives.ReadInt32BigEndian(header[4..]) : (int)(bytes - HeaderBytes) / 4;
        int rate = _isPacked ? BinaryPrimitives.ReadInt32BigEndian(header[8..]) & 0xFFFFFF : BinaryPrimitives.ReadInt32LittleEndian(header[24..]);
        if (rate != Rate)
            throw new InvalidDataException($"Sound {name} is not in a format of this game.");
    }

    public string Name { get; }

    /// <summary>The length in pairs of left and right.</summary>
    public int Samples { get; }

    public double Seconds => Samples / (double)Rate;

    /// <summary>Reads the file now rather than at the first sound.</summary>
    public void Preload() => _ = _data.Value;

    /// <summary>Opens a file without reading its samples.</summary>
    public static AudioClip Open(string name, string path)
    {
        using var file = File.OpenRead(path);
        var header = new byte[HeaderBytes];
        file.ReadExactly(header);
        return new AudioClip(name, header, file.Length, new Lazy<byte[]>(() => File.ReadAllBytes(path)));
    }

    /// <summary>Reads the frame of <see cref="Qoa.FrameSamples"/> pairs with this number; the last may be shorter.</summary>
    /// <returns>How many pairs it holds.</returns>
    public int ReadFrame(int frame, Span<short> pairs)
    {
        if (_isPacked)
            return Qoa.ReadFrame(_data.Value, frame, pairs);
        int start = frame * Qoa.FrameSamples, count = Math.Min(Qoa.FrameSamples, Samples - start);
        MemoryMarshal.Cast<byte, short>(_data.Value.AsSpan(HeaderBytes)).Slice(start * 2, count * 2).CopyTo(pairs);
        return count;
    }

    public override string ToString() => Name;
}

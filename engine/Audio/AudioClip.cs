using System.Buffers.Binary;
using System.Collections.Concurrent;

namespace Festival.Engine;

/// <summary>A piece of sound. Its length is known at once; its samples are read when a device first wants them.</summary>
public sealed class AudioClip
{
    public const int Rate = 44100;

    private readonly Lazy<byte[]> _data;

    public AudioClip(string name, byte[] data) : this(name, ReadLength(name, data), new Lazy<byte[]>(data))
    {
    }

    private AudioClip(string name, int samples, Lazy<byte[]> data) => (Name, Samples, _data) = (name, samples, data);

    public string Name { get; }

    /// <summary>The length in pairs of left and right.</summary>
    public int Samples { get; }

    public double Seconds => Samples / (double)Rate;

    public ReadOnlySpan<byte> Data => _data.Value;

    public override string ToString() => Name;

    internal static AudioClip Open(string name, string path)
    {
        using var file = File.OpenRead(path);
        var header = new byte[16];
        file.ReadExactly(header);
        return new AudioClip(name, ReadLength(name, header), new Lazy<byte[]>(() => File.ReadAllBytes(path)));
    }

    private static int ReadLength(string name, ReadOnlySpan<byte> header)
    {
        if (BinaryPrimitives.ReadUInt32BigEndian(header) != Qoa.Magic || header[8] != Qoa.Channels || (BinaryPrimitives.ReadUInt32BigEndian(header[8..]) & 0xFFFFFF) != Rate)
            throw new InvalidDataException($"Sound {name} is not in the format of this game.");
        return BinaryPrimitives.ReadInt32BigEndian(header[4..]);
    }
}

/// <summary>Clips by file name, shared by all games of the process.</summary>
public sealed class AudioClipSource(string contentFolder) : IAssetSource<AudioClip>
{
    private static readonly ConcurrentDictionary<string, AudioClip> Opened = new();

    public bool Has(string address) => File.Exists(PathOf(address));

    public AudioClip? Load(string address)
    {
        string path = PathOf(address);
        return Opened.TryGetValue(path, out var clip) ? clip
            : File.Exists(path) ? Opened.GetOrAdd(path, AudioClip.Open(address, path))
            : null;
    }

    private string PathOf(string address) => Path.Combine(contentFolder, "sounds", address + ".qoa");
}

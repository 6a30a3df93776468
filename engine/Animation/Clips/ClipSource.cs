using System.Numerics;

namespace Festival.Engine;

/// <summary>All movements, from one file.</summary>
public sealed class ClipSource(string contentFolder) : IAssetSource<Clip>
{
    public const string FileName = "models/clips";

    private readonly FileSource<IReadOnlyDictionary<string, Clip>> _file = new(contentFolder, "", "", Read);

    public bool Has(string name) => Clips.ContainsKey(name);
    public Clip? Load(string name) => Clips.GetValueOrDefault(name);

    private IReadOnlyDictionary<string, Clip> Clips => _file.Load(FileName) ?? new Dictionary<string, Clip>();

    public static byte[] Write(IReadOnlyCollection<Clip> clips)
    {
        var packer = new Packer();
        packer.WriteList(clips, clip =>
        {
            packer.Write(clip.Name);
            packer.Write(clip.Seconds);
            packer.Write(clip.Stands);
            packer.WriteList([.. clip.Tracks], track =>
            {
                packer.Write(track.Key);
                WriteCurve(track.Value.Turn);
                WriteCurve(track.Value.Shift);
                WriteCurve(track.Value.Scale);
            });
        });
        return packer.ToArray();

        void WriteCurve(ClipCurve? curve)
        {
            packer.WriteArray<float>(curve?.Times ?? []);
            packer.WriteArray<Vector3>(curve?.Values ?? []);
        }
    }

    public static IReadOnlyDictionary<string, Clip> Read(string file)
    {
        var data = new Unpacker(file);
        return data.ReadList(() => new Clip(data.ReadString(), data.Read<float>(), data.Read<bool>(),
            data.ReadList(() => (Part: data.ReadString(), Track: new ClipTrack(ReadCurve(), ReadCurve(), ReadCurve())))
                .ToDictionary(track => track.Part, track => track.Track))).ToDictionary(clip => clip.Name);

        ClipCurve? ReadCurve()
        {
            var (times, values) = (data.ReadArray<float>(), data.ReadArray<Vector3>());
            return times.Length == 0 ? null : new(times, values);
        }
    }
}

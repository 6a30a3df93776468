using System.Numerics;

namespace Festival.Engine;

/// <summary>A figure that is drawn hundreds of times: few parts, few triangles, every frame of every movement laid down beforehand.</summary>
/// <param name="Parts">The names of its moving parts.</param>
/// <param name="BindPoses">For each part, from the figure's space at rest into the part's own.</param>
/// <param name="Details">The nearest first.</param>
public sealed record CrowdModel(string Name, string[] Parts, Matrix4x4[] BindPoses, CrowdMesh[] Details, CrowdClip[] Clips)
{
    private readonly CrowdPoses?[] _poses = new CrowdPoses?[Details.Length];

    /// <summary>The movements of one of its meshes, ready to be drawn.</summary>
    public CrowdPoses PosesOf(int detail) => Volatile.Read(ref _poses[detail])
        ?? Interlocked.CompareExchange(ref _poses[detail], new(this, Details[detail]), null) ?? _poses[detail]!;

    public static byte[] Write(CrowdModel model)
    {
        var packer = new Packer();
        packer.Write(model.Name);
        packer.WriteList(model.Parts, packer.Write);
        packer.WriteArray<Matrix4x4>(model.BindPoses);
        packer.WriteList(model.Details, detail =>
        {
            packer.WriteArray<MeshVertex>(detail.Mesh.Vertices);
            packer.WriteArray<ushort>(detail.Mesh.Indices);
            packer.WriteArray<byte>(detail.PartOfVertex);
            packer.Write(detail.Lowest);
            packer.Write(detail.Highest);
        });
        packer.WriteList(model.Clips, clip =>
        {
            packer.Write(clip.Name);
            packer.Write(clip.Seconds);
            packer.Write(clip.FrameCount);
            packer.WriteArray<Matrix4x4>(clip.Frames);
        });
        return packer.ToArray();
    }

    public static CrowdModel Read(string file)
    {
        var data = new Unpacker(file);
        string name = data.ReadString();
        return new(name, data.ReadList(data.ReadString), data.ReadArray<Matrix4x4>(),
            data.ReadList(() => new CrowdMesh(new(name, data.ReadArray<MeshVertex>(), data.ReadArray<ushort>()), data.ReadArray<byte>(), data.Read<float>(), data.Read<float>())),
            data.ReadList(() => new CrowdClip(data.ReadString(), data.Read<float>(), data.Read<int>(), data.ReadArray<Matrix4x4>())));
    }
}

/// <param name="Mesh">At rest. <see cref="MeshVertex.Extra"/> holds the outfit slot (0: the vertex's own colour) and the glow.</param>
/// <param name="Lowest">No coordinate of any frame is smaller.</param>
/// <param name="Highest">No coordinate of any frame is larger.</param>
public sealed record CrowdMesh(MeshData Mesh, byte[] PartOfVertex, float Lowest, float Highest);

/// <summary>A cycle in frames of equal length.</summary>
/// <param name="Frames">From a part's own space to where it is: frame after frame, one matrix for each part.</param>
public sealed record CrowdClip(string Name, float Seconds, int FrameCount, Matrix4x4[] Frames)
{
    public float FrameRate { get; } = FrameCount / Seconds;
}

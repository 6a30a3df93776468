using System.Numerics;
using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>
/// Every vertex of a crowd mesh in every frame of every clip, as a picture that the vertex shader reads: thousands of figures move without a bone.
/// It is worked out when the window first draws it. One picture holds all clips, so that one call draws all figures of a kind.
/// </summary>
public sealed class CrowdPoses
{
    private const int Width = 2048;

    private readonly CrowdModel _model;
    private readonly CrowdMesh _detail;
    private readonly int[] _firstTexels;

    internal CrowdPoses(CrowdModel model, CrowdMesh detail)
    {
        (_model, _detail) = (model, detail);
        _firstTexels = new int[model.Clips.Length];
        int texels = 0;
        for (int i = 0; i < model.Clips.Length; i++)
        {
            _firstTexels[i] = texels;
            texels += model.Clips[i].FrameCount * VertexCount;
        }
        Texture = new(model.Name + " poses", Width, (texels + Width - 1) / Width, TextureFormat.Halves, Bake) { Filter = TextureFilter.Point };
    }

    public TextureData Texture { get; }
    public int VertexCount => _detail.Mesh.VertexCount;

    /// <summary>Where a clip's first frame begins.</summary>
    public int FirstTexel(int clip) => _firstTexels[clip];

    private byte[] Bake()
    {
        byte[] pixels = new byte[Texture.Width * Texture.Height * TextureData.BytesPerPixel(TextureFormat.Halves)];
        var vertices = _detail.Mesh.Vertices;
        Parallel.For(0, _model.Clips.Length, i => Bake(_model.Clips[i], vertices, MemoryMarshal.Cast<byte, Half>(pixels.AsSpan())[(_firstTexels[i] * 4)..]));
        return pixels;
    }

    private void Bake(CrowdClip clip, MeshVertex[] vertices, Span<Half> texels)
    {
        int parts = _model.Parts.Length;
        var poses = new Matrix4x4[parts];
        var lowest = new Vector3(_detail.Lowest);
        float range = _detail.Highest - _detail.Lowest;
        for (int frame = 0; frame < clip.FrameCount; frame++)
        {
            for (int part = 0; part < parts; part++)
                poses[part] = _model.BindPoses[part] * clip.Frames[frame * parts + part];
            for (int i = 0; i < vertices.Length; i++)
            {
                ref readonly var pose = ref poses[_detail.PartOfVertex[i]];
                var place = (Vector3.Transform(vertices[i].Position, pose) - lowest) / range;
                var texel = texels[(4 * (frame * vertices.Length + i))..];
                (texel[0], texel[1], texel[2]) = ((Half)place.X, (Half)place.Y, (Half)place.Z);
                texel[3] = (Half)PackNormal(Vector3.TransformNormal(vertices[i].Normal, pose));
            }
        }
    }

    /// <summary>An octahedron laid flat on a grid of 45 x 45: whole numbers up to 2048 are exact in half floats.</summary>
    private static float PackNormal(Vector3 normal)
    {
        normal /= MathF.Abs(normal.X) + MathF.Abs(normal.Y) + MathF.Abs(normal.Z);
        var (x, z) = (normal.X, normal.Z);
        if (normal.Y < 0)
            (x, z) = ((1 - MathF.Abs(normal.Z)) * (x < 0 ? -1 : 1), (1 - MathF.Abs(normal.X)) * (z < 0 ? -1 : 1));
        return MathF.Round((x + 1) * 22) + 45 * MathF.Round((z + 1) * 22);
    }
}

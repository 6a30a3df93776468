using System.Numerics;
using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>One corner of a mesh. What <see cref="Extra"/> means is the shader's matter: glow and sway on the map, outfit slot and glow in the crowd.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct MeshVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector2 Extra;
    /// <summary>The alpha channel holds the baked occlusion.</summary>
    public Color32 Color;
}

/// <summary>A mesh as data: built once, shared by all games, uploaded by the backend when first drawn.</summary>
public sealed class MeshData(string name, MeshVertex[] vertices, ushort[] indices)
{
    public string Name { get; } = name;
    public MeshVertex[] Vertices { get; } = vertices;
    public ushort[] Indices { get; } = indices;
    public Bounds Bounds { get; } = Bounds.Around(vertices);

    /// <summary>Shifted meshes as one, or as few as 16-bit indices allow.</summary>
    public static MeshData[] Merge(string name, IEnumerable<(MeshData Mesh, Vector3 Shift)> pieces)
    {
        var merged = new List<MeshData>();
        var vertices = new List<MeshVertex>();
        var indices = new List<ushort>();
        foreach (var (mesh, shift) in pieces)
        {
            if (vertices.Count + mesh.Vertices.Length > ushort.MaxValue)
                Finish();
            int first = vertices.Count;
            foreach (var vertex in mesh.Vertices)
                vertices.Add(vertex with { Position = vertex.Position + shift });
            foreach (ushort index in mesh.Indices)
                indices.Add((ushort)(first + index));
        }
        Finish();
        return [.. merged];

        void Finish()
        {
            if (vertices.Count > 0)
                merged.Add(new(name, [.. vertices], [.. indices]));
            vertices.Clear();
            indices.Clear();
        }
    }
}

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

/// <summary>
/// A mesh as data: built once, shared by all games, uploaded by the backend when first drawn.
/// Its corners may stay where they are until then; a game without a window never fetches them.
/// </summary>
public sealed class MeshData(string name, int vertexCount, Bounds bounds, Func<(MeshVertex[] Vertices, ushort[] Indices)> fetch)
{
    private Lazy<(MeshVertex[] Vertices, ushort[] Indices)> _corners = new(fetch);

    public MeshData(string name, MeshVertex[] vertices, ushort[] indices) : this(name, vertices.Length, Bounds.Around(vertices), () => (vertices, indices))
    {
    }

    public string Name { get; } = name;
    public int VertexCount { get; } = vertexCount;
    public Bounds Bounds { get; } = bounds;
    public MeshVertex[] Vertices => _corners.Value.Vertices;
    public ushort[] Indices => _corners.Value.Indices;

    /// <summary>Somebody else has a copy: whoever asks once more gets them from their file again.</summary>
    internal void Forget() => _corners = new(fetch);

    /// <summary>Shifted meshes as one, or as few as 16-bit indices allow.</summary>
    public static MeshData[] Merge(string name, IEnumerable<(MeshData Mesh, Vector3 Shift)> pieces)
    {
        var merged = new List<MeshData>();
        var group = new List<(MeshData Mesh, Vector3 Shift)>();
        int vertices = 0;
        foreach (var piece in pieces)
        {
            if (vertices + piece.Mesh.VertexCount > ushort.MaxValue)
                Finish();
            group.Add(piece);
            vertices += piece.Mesh.VertexCount;
        }
        Finish();
        return [.. merged];

        void Finish()
        {
            if (vertices > 0)
                merged.Add(Join(name, vertices, [.. group]));
            group.Clear();
            vertices = 0;
        }
    }

    private static MeshData Join(string name, int vertexCount, (MeshData Mesh, Vector3 Shift)[] pieces)
    {
        var bounds = pieces.Select(piece => new Bounds(piece.Mesh.Bounds.Min + piece.Shift, piece.Mesh.Bounds.Max + piece.Shift)).Aggregate((all, one) => all.Include(one));
        return new(name, vertexCount, bounds, () =>
        {
            var vertices = new MeshVertex[vertexCount];
            var indices = new List<ushort>();
            int first = 0;
            foreach (var (mesh, shift) in pieces)
            {
                mesh.Vertices.CopyTo(vertices, first);
                foreach (ref var vertex in vertices.AsSpan(first, mesh.VertexCount))
                    vertex.Position += shift;
                foreach (ushort index in mesh.Indices)
                    indices.Add((ushort)(first + index));
                first += mesh.VertexCount;
                // Otherwise every look that a stall has ever had would stay.
                mesh.Forget();
            }
            return (vertices, [.. indices]);
        });
    }
}

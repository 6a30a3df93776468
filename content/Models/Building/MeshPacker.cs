using System.Numerics;
using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>Turns shapes into meshes whose indices fit into 16 bits.</summary>
internal static class MeshPacker
{
    // Water is apart from everything else: it is drawn with a shader of its own, and always anew.
    /// <param name="cell">Side of the squares that are kept apart, so that what is out of view can be skipped.</param>
    public static MeshData[] Pack(string name, Shape shape, float cell = float.PositiveInfinity)
    {
        var meshes = new List<MeshData>();
        var cells = Enumerable.Range(0, shape.Indices.Count / 3).Select(triangle => (triangle, First: shape.Vertices[shape.Indices[triangle * 3]]))
            .GroupBy(part => (CellOf(part.First.Position), part.First.IsWater), part => part.triangle);
        foreach (var group in cells.OrderBy(group => group.Key))
        {
            var vertices = new List<MeshVertex>();
            var indices = new List<ushort>();
            var known = new Dictionary<int, ushort>();
            foreach (int triangle in group)
            {
                if (vertices.Count > ushort.MaxValue - 3)
                    Finish();
                for (int corner = 0; corner < 3; corner++)
                {
                    int old = shape.Indices[triangle * 3 + corner];
                    if (!known.TryGetValue(old, out ushort index))
                    {
                        known[old] = index = (ushort)vertices.Count;
                        vertices.Add(Convert(shape.Vertices[old]));
                    }
                    indices.Add(index);
                }
            }
            Finish();

            void Finish()
            {
                meshes.Add(new($"{name} {meshes.Count}", [.. vertices], [.. indices]));
                vertices.Clear();
                indices.Clear();
                known.Clear();
            }
        }
        return [.. meshes];

        (int, int) CellOf(Vector3 at) => float.IsFinite(cell) ? ((int)MathF.Floor(at.X / cell), (int)MathF.Floor(at.Z / cell)) : default;
    }

    public static MeshVertex Convert(ShapeVertex vertex) => new()
    {
        Position = vertex.Position,
        Normal = vertex.Normal,
        Extra = new(vertex.Glow, vertex.Sway),
        Color = new(Byte(vertex.Color.X), Byte(vertex.Color.Y), Byte(vertex.Color.Z), Byte(vertex.Occlusion)),
    };

    private static byte Byte(float share) => (byte)Math.Clamp(share * 255 + 0.5f, 0, 255);
}

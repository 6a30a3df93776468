using System.Numerics;
using System.Runtime.InteropServices;
using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>What the walk mask learns from a surface.</summary>
internal enum Walk : ushort { Plain, Path, Water, Bridge, Closed, Open }   // two bytes: vertices are hashed as they lie in memory, so there must be no gap

internal struct ShapeVertex
{
    public Vector3 Position, Normal, Color;
    public float Occlusion, Glow, Sway;
    /// <summary>Index of the moving part; 0: the model itself.</summary>
    public byte Part;
    /// <summary>Which piece of a visitor's outfit gives the colour; 0: its own.</summary>
    public byte Slot;
    public Walk Walk;

    public readonly bool IsGround => Sway < 0;
    public readonly bool IsWater => Sway < -1.5f;
}

/// <summary>Triangles with shared corners, counter-clockwise seen from outside. Primitives add to it with the current brush.</summary>
internal sealed partial class Shape
{
    public List<ShapeVertex> Vertices { get; private init; } = [];
    public List<int> Indices { get; private init; } = [];

    /// <summary>Everything but place and normal of the vertices that are added next.</summary>
    public ShapeVertex Brush = new() { Color = Vector3.One, Occlusion = 1 };

    public Span<ShapeVertex> Span => CollectionsMarshal.AsSpan(Vertices);

    public Shape Clone() => new() { Vertices = [.. Vertices], Indices = [.. Indices] };

    public int Add(Vector3 position, Vector3 normal)
    {
        Vertices.Add(Brush with { Position = position, Normal = Vector3.Normalize(normal) });
        return Vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        Indices.Add(a);
        Indices.Add(b);
        Indices.Add(c);
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    // For corners whose order depends on how they lie: turns the triangle to where their normals point.
    private void TriangleOutwards(int a, int b, int c)
    {
        if (FacesOutwards(a, b, c))
            Triangle(a, b, c);
        else
            Triangle(a, c, b);
    }

    private bool FacesOutwards(int a, int b, int c)
    {
        var (p, q, r) = (Vertices[a], Vertices[b], Vertices[c]);
        return Vector3.Dot(Vector3.Cross(q.Position - p.Position, r.Position - p.Position), p.Normal + q.Normal + r.Normal) >= 0;
    }

    public void Append(Shape other, Matrix4x4 place)
    {
        int first = Vertices.Count;
        Matrix4x4.Invert(place, out var inverse);
        var normals = Matrix4x4.Transpose(inverse);
        foreach (var vertex in other.Vertices)
            Vertices.Add(vertex with
            {
                Position = Vector3.Transform(vertex.Position, place),
                Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, normals)),
            });
        bool mirrored = place.GetDeterminant() < 0;
        for (int i = 0; i < other.Indices.Count; i += 3)
        {
            var (a, b, c) = (first + other.Indices[i], first + other.Indices[i + 1], first + other.Indices[i + 2]);
            if (mirrored)
                Triangle(a, c, b);
            else
                Triangle(a, b, c);
        }
    }

    /// <summary>Takes a finished mesh back, to draw a picture of it.</summary>
    public void Append(MeshData mesh)
    {
        int first = Vertices.Count;
        foreach (var vertex in mesh.Vertices)
            Vertices.Add(new()
            {
                Position = vertex.Position,
                Normal = vertex.Normal,
                Color = new Vector3(vertex.Color.R, vertex.Color.G, vertex.Color.B) / 255,
                Occlusion = vertex.Color.A / 255f,
                Glow = vertex.Extra.X,
                Sway = vertex.Extra.Y,
            });
        foreach (ushort index in mesh.Indices)
            Indices.Add(first + index);
    }

    /// <summary>The triangles that a test on their first corner picks, with just the corners that they use.</summary>
    public Shape Where(Func<ShapeVertex, bool> picks)
    {
        var picked = new Shape();
        var known = new Dictionary<int, int>();
        for (int i = 0; i < Indices.Count; i += 3)
        {
            if (!picks(Vertices[Indices[i]]))
                continue;
            for (int corner = 0; corner < 3; corner++)
            {
                int old = Indices[i + corner];
                if (!known.TryGetValue(old, out int index))
                {
                    known[old] = index = picked.Vertices.Count;
                    picked.Vertices.Add(Vertices[old]);
                }
                picked.Indices.Add(index);
            }
        }
        return picked;
    }

    /// <summary>
    /// Halves long edges, so that baked shading has corners to live on. The test looks at the edge alone, so neighbours stay joined.
    /// Ground is left alone: it takes its shading from the ground mask.
    /// </summary>
    public void SplitLongEdges(float longest)
    {
        const int MostPasses = 6;
        for (int pass = 0; pass < MostPasses && SplitOnce(longest * longest); pass++)
        {
        }
    }

    private bool SplitOnce(float longestSquared)
    {
        var middles = new Dictionary<(int, int), int>();
        var old = Indices.ToArray();
        Indices.Clear();
        for (int i = 0; i < old.Length; i += 3)
        {
            var (a, b, c) = (old[i], old[i + 1], old[i + 2]);
            var (ab, bc, ca) = (Middle(a, b), Middle(b, c), Middle(c, a));
            switch ((ab >= 0 ? 1 : 0) + (bc >= 0 ? 1 : 0) + (ca >= 0 ? 1 : 0))
            {
                case 0:
                    Triangle(a, b, c);
                    break;
                case 1:
                    while (ab < 0)
                        (a, b, c, ab, bc, ca) = (b, c, a, bc, ca, ab);
                    Triangle(a, ab, c);
                    Triangle(ab, b, c);
                    break;
                case 2:
                    while (ab < 0 || bc < 0)
                        (a, b, c, ab, bc, ca) = (b, c, a, bc, ca, ab);
                    Triangle(ab, b, bc);
                    Triangle(a, ab, bc);
                    Triangle(a, bc, c);
                    break;
                default:
                    Triangle(a, ab, ca);
                    Triangle(b, bc, ab);
                    Triangle(c, ca, bc);
                    Triangle(ab, bc, ca);
                    break;
            }
        }
        return middles.Count > 0;

        int Middle(int a, int b)
        {
            var (start, end) = (Vertices[a], Vertices[b]);
            if (start.IsGround || Vector3.DistanceSquared(start.Position, end.Position) <= longestSquared)
                return -1;
            var key = (Math.Min(a, b), Math.Max(a, b));
            if (middles.TryGetValue(key, out int middle))
                return middle;
            Vertices.Add(start with
            {
                Position = (start.Position + end.Position) / 2,
                Normal = Vector3.Normalize(start.Normal + end.Normal),
                Color = (start.Color + end.Color) / 2,
                Occlusion = (start.Occlusion + end.Occlusion) / 2,
                Sway = (start.Sway + end.Sway) / 2,
            });
            return middles[key] = Vertices.Count - 1;
        }
    }
}

using System.Numerics;

namespace Festival.Content.Models;

/// <summary>Finds the first triangle that a ray meets.</summary>
internal sealed class TriangleTree
{
    private const int MostInLeaf = 4;

    /// <summary>A leaf holds Count triangles from First on; a branch (Count 0) has its children at First and First + 1.</summary>
    private record struct Node(Vector3 Min, Vector3 Max, int First, int Count);

    private readonly Node[] _nodes = [];
    private readonly (Vector3 Corner, Vector3 Side, Vector3 OtherSide)[] _triangles;

    public TriangleTree(Shape shape, Func<int, bool> includes)
    {
        var corners = new List<(Vector3 A, Vector3 B, Vector3 C)>();
        for (int triangle = 0; triangle < shape.Indices.Count / 3; triangle++)
            if (includes(triangle))
                corners.Add((Corner(triangle, 0), Corner(triangle, 1), Corner(triangle, 2)));
        var sorted = corners.ToArray();
        if (sorted.Length > 0)
        {
            var nodes = new List<Node> { default };
            Fill(nodes, 0, sorted, 0, sorted.Length);
            _nodes = [.. nodes];
        }
        _triangles = [.. sorted.Select(t => (t.A, t.B - t.A, t.C - t.A))];

        Vector3 Corner(int triangle, int corner) => shape.Vertices[shape.Indices[triangle * 3 + corner]].Position;
    }

    /// <returns>The distance to the first hit, or the longest distance when there is none.</returns>
    public float Hit(Vector3 from, Vector3 direction, float longest)
    {
        if (_nodes.Length == 0)
            return longest;
        var inverse = Vector3.One / (direction + new Vector3(1e-9f));
        Span<int> waiting = stackalloc int[64];
        int count = 1;
        waiting[0] = 0;
        while (count > 0)
        {
            ref readonly var node = ref _nodes[waiting[--count]];
            if (node.Count == 0)
            {
                float first = Enter(_nodes[node.First], from, inverse, longest), second = Enter(_nodes[node.First + 1], from, inverse, longest);
                int nearer = first <= second ? 0 : 1;
                // The nearer one is looked into first: a hit there often spares the other.
                if (MathF.Max(first, second) < float.MaxValue)
                    waiting[count++] = node.First + 1 - nearer;
                if (MathF.Min(first, second) < float.MaxValue)
                    waiting[count++] = node.First + nearer;
                continue;
            }
            for (int i = node.First; i < node.First + node.Count; i++)
                longest = HitTriangle(i, from, direction, longest);
        }
        return longest;
    }

    // Where a ray enters a box, or nowhere.
    private static float Enter(in Node node, Vector3 from, Vector3 inverse, float longest)
    {
        var (a, b) = ((node.Min - from) * inverse, (node.Max - from) * inverse);
        var (near, far) = (Vector3.Min(a, b), Vector3.Max(a, b));
        float start = MathF.Max(0, MathF.Max(near.X, MathF.Max(near.Y, near.Z)));
        return start <= MathF.Min(longest, MathF.Min(far.X, MathF.Min(far.Y, far.Z))) ? start : float.MaxValue;
    }

    private float HitTriangle(int index, Vector3 from, Vector3 direction, float longest)
    {
        var (corner, side, otherSide) = _triangles[index];
        var across = Vector3.Cross(direction, otherSide);
        float determinant = Vector3.Dot(side, across);
        if (MathF.Abs(determinant) < 1e-9f)
            return longest;
        var offset = from - corner;
        float u = Vector3.Dot(offset, across) / determinant;
        if (u is < 0 or > 1)
            return longest;
        var up = Vector3.Cross(offset, side);
        float v = Vector3.Dot(direction, up) / determinant;
        if (v < 0 || u + v > 1)
            return longest;
        float distance = Vector3.Dot(otherSide, up) / determinant;
        return distance > 0.004f && distance < longest ? distance : longest;
    }

    private static void Fill(List<Node> nodes, int index, (Vector3 A, Vector3 B, Vector3 C)[] triangles, int from, int to)
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (int i = from; i < to; i++)
        {
            var (a, b, c) = triangles[i];
            (min, max) = (Vector3.Min(min, Vector3.Min(a, Vector3.Min(b, c))), Vector3.Max(max, Vector3.Max(a, Vector3.Max(b, c))));
        }
        if (to - from <= MostInLeaf)
        {
            nodes[index] = new(min, max, from, to - from);
            return;
        }
        var size = max - min;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        Array.Sort(triangles, from, to - from, Comparer<(Vector3 A, Vector3 B, Vector3 C)>.Create(
            (p, q) => (p.A[axis] + p.B[axis] + p.C[axis]).CompareTo(q.A[axis] + q.B[axis] + q.C[axis])));
        int children = nodes.Count;
        nodes.Add(default);
        nodes.Add(default);
        nodes[index] = new(min, max, children, 0);
        Fill(nodes, children, triangles, from, (from + to) / 2);
        Fill(nodes, children + 1, triangles, (from + to) / 2, to);
    }
}

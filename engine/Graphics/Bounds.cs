using System.Numerics;

namespace Festival.Engine;

/// <summary>A box along the axes.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public static Bounds Around(ReadOnlySpan<MeshVertex> vertices)
    {
        if (vertices.IsEmpty)
            return default;
        var (min, max) = (vertices[0].Position, vertices[0].Position);
        foreach (ref readonly var vertex in vertices)
            (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
        return new(min, max);
    }

    public Bounds Include(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>Where a line first touches the box, as a share of its way; null when it passes by.</summary>
    public float? Hit(Vector3 from, Vector3 to)
    {
        var way = to - from;
        // Along an axis without way the shares are infinite, of the right signs.
        Vector3 one = (Min - from) / way, other = (Max - from) / way;
        var (enters, leaves) = (Vector3.Min(one, other), Vector3.Max(one, other));
        float first = MathF.Max(MathF.Max(enters.X, enters.Y), MathF.Max(enters.Z, 0));
        float last = MathF.Min(MathF.Min(leaves.X, leaves.Y), MathF.Min(leaves.Z, 1));
        return first <= last ? first : null;
    }

    /// <summary>The upright box around this one when it has been moved and turned.</summary>
    public Bounds Transform(in Matrix4x4 matrix)
    {
        var center = Vector3.Transform(Center, matrix);
        var half = Size / 2;
        var reach = Vector3.Abs(new(matrix.M11, matrix.M12, matrix.M13)) * half.X
            + Vector3.Abs(new(matrix.M21, matrix.M22, matrix.M23)) * half.Y
            + Vector3.Abs(new(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
        return new(center - reach, center + reach);
    }
}

using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Festival.Content.Models;

/// <summary>Bakes light into shapes. The costly part is kept by the shape's own bytes, so only what changed is baked again.</summary>
internal sealed class Shading(ContentBuild build)
{
    /// <summary>Raise it when the same shape shall get another shade.</summary>
    private const int Version = 1;

    private const float LongestEdge = 1.4f, BuildingReach = 2.2f;

    /// <summary>For all that stands on the ground: soft corners, feet a touch cooler and darker, tops sunnier.</summary>
    public Shape ShadeBuilding(Shape original)
    {
        var shape = original.Clone();
        shape.SplitLongEdges(LongestEdge);
        Occlude(shape, shape, BuildingReach);
        TintByHeight(shape);
        return shape;
    }

    /// <param name="posed">The same shape in the pose in which it is measured: arms that hang beside a body, not in it.</param>
    public void Occlude(Shape shape, Shape posed, float reach)
    {
        var light = Measure(posed, reach);
        var vertices = shape.Span;
        for (int i = 0; i < vertices.Length; i++)
            vertices[i].Occlusion = 1 + (light[i] / 255f - 1) * vertices[i].Occlusion;
    }

    public static string Key(Shape shape)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(shape.Vertices)));
        hash.AppendData(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(shape.Indices)));
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    private byte[] Measure(Shape shape, float reach) => build.Cached($"occlusion {Version} {reach} {Key(shape)}",
        () => [.. Occlusion.Measure(shape, reach).Select(light => (byte)Math.Clamp(light * 255 + 0.5f, 0, 255))]);

    private static void TintByHeight(Shape shape)
    {
        Vector3 foot = new(0.93f, 0.92f, 0.99f), crown = new(1.04f, 1.035f, 0.98f);
        float top = shape.Vertices.Count == 0 ? 0 : shape.Vertices.Max(vertex => vertex.Position.Y);
        if (top <= 0.8f)
            return;
        foreach (ref var vertex in shape.Span)
            if (!vertex.IsGround)
                vertex.Color *= Vector3.Lerp(foot, crown, Math.Clamp(vertex.Position.Y / MathF.Min(top, 6), 0, 1));
    }
}

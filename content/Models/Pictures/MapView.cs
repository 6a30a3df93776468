using System.Numerics;

namespace Festival.Content.Models;

/// <summary>The map's camera: from the south-east and above, without perspective.</summary>
internal static class MapView
{
    private const float Distance = 150;
    private static readonly float Pitch = float.DegreesToRadians(40), Yaw = float.DegreesToRadians(45);

    public static readonly Vector3 Eye = new(MathF.Cos(Pitch) * MathF.Sin(Yaw), MathF.Sin(Pitch), MathF.Cos(Pitch) * MathF.Cos(Yaw));
    public static readonly Vector3 Sun = new(-0.22f, 1, 0.62f);
    private static readonly Vector3 Right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Eye)), Up = Vector3.Cross(Eye, Right);

    /// <param name="height">World units from the lower to the upper edge.</param>
    public static Matrix4x4 At(Vector3 middle, float height, float widthPerHeight = 1) =>
        Matrix4x4.CreateLookAt(middle + Eye * Distance, middle, Vector3.UnitY) * Matrix4x4.CreateOrthographic(height * widthPerHeight, height, 1, 2 * Distance);

    /// <summary>What is seen of a shape: its middle, and the larger side of its picture.</summary>
    public static (Vector3 Middle, float Size) Frame(Shape shape)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var vertex in shape.Vertices)
        {
            var at = new Vector2(Vector3.Dot(vertex.Position, Right), Vector3.Dot(vertex.Position, Up));
            (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at));
        }
        var middle = (min + max) / 2;
        return (Right * middle.X + Up * middle.Y, MathF.Max(max.X - min.X, max.Y - min.Y));
    }
}

using System.Numerics;

namespace Festival.Engine;

/// <summary>Simple meshes that many things are drawn with.</summary>
public static class Shapes
{
    /// <summary>Lies on the ground from -1 to 1, seen from above.</summary>
    public static MeshData Square { get; } = new("square",
        [Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1)], [0, 1, 2, 0, 2, 3]);

    private static MeshVertex Corner(float x, float z) => new() { Position = new(x, 0, z), Normal = Vector3.UnitY, Color = Color32.White };
}

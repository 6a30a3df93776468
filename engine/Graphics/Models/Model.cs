using System.Numerics;

namespace Festival.Engine;

/// <summary>A lamp: a pool of light on the ground and a halo in the air, both only by night. A size or radius of 0 leaves one out.</summary>
public readonly record struct Lamp(Vector3 Position, Vector3 Color, float Radius, float Size)
{
    public Lamp At(Vector3 offset) => this with { Position = Position + offset };
}

/// <summary>A faint cone of light in the night air.</summary>
public readonly record struct LightBeam(Vector3 From, Vector3 To, Vector3 Color, float FromRadius, float ToRadius)
{
    public LightBeam At(Vector3 offset) => this with { From = From + offset, To = To + offset };
}

/// <summary>A named place in a model, where something hangs or somebody stands.</summary>
public sealed record ModelSpot(string Name, Matrix4x4 Place);

/// <summary>A piece that moves as a whole. Its mesh lies in the model's own space, as at rest.</summary>
/// <param name="Parent">The part that it follows; -1: the model itself.</param>
/// <param name="Frame">Where its origin and axes lie at rest.</param>
/// <param name="Lag">Seconds by which it turns later than its parent.</param>
/// <param name="Soles">The lowest points of a foot: a standing figure rests on them.</param>
public sealed record ModelPart(string Name, int Parent, Matrix4x4 Frame, float Lag, MeshData[] Meshes, Vector3[] Soles);

/// <summary>A piece of a building that never stops: a wheel, its cabins, the blades of a mill.</summary>
/// <param name="Parent">The mover that carries it; -1: the model itself.</param>
/// <param name="Frame">Where its origin and axes lie at rest. It turns round its own axes.</param>
/// <param name="Turn">Degrees in one cycle: pitch, yaw, roll.</param>
/// <param name="Rocks">Goes there and back instead of round.</param>
public sealed record Mover(int Parent, Matrix4x4 Frame, Vector3 Turn, float Seconds, bool Rocks, MeshData[] Meshes)
{
    /// <summary>From where it lies at rest to where it is, without what its parent does.</summary>
    public Matrix4x4 At(float seconds)
    {
        float share = seconds / Seconds;
        share = Rocks ? MathF.Sin(share * MathF.Tau) : share - MathF.Floor(share);
        Matrix4x4.Invert(Frame, out var inverse);
        return inverse
            * Matrix4x4.CreateRotationX(float.DegreesToRadians(Turn.X * share))
            * Matrix4x4.CreateRotationZ(float.DegreesToRadians(Turn.Z * share))
            * Matrix4x4.CreateRotationY(float.DegreesToRadians(Turn.Y * share))
            * Frame;
    }
}

/// <summary>Something built and shaded, ready to be drawn. Shared by all games; never changed.</summary>
public sealed class Model
{
    public required string Name { get; init; }

    /// <summary>Lawn, paths and floors: they take shadows and lamp light but cast none.</summary>
    public MeshData[] Ground { get; init; } = [];

    /// <summary>All that stands on the ground and does not move.</summary>
    public MeshData[] Things { get; init; } = [];

    /// <summary>What moves by itself, parents first.</summary>
    public Mover[] Movers { get; init; } = [];

    /// <summary>What clips move, parents first.</summary>
    public ModelPart[] Parts { get; init; } = [];

    public Lamp[] Lamps { get; init; } = [];
    public LightBeam[] Beams { get; init; } = [];
    public ModelSpot[] Spots { get; init; } = [];
    public WalkMask Walk { get; init; } = WalkMask.Empty;

    /// <summary>The clip that shows it best; empty for what stands still.</summary>
    public string Clip { get; init; } = "";

    /// <summary>Around all that stands, or around the ground where there is nothing else.</summary>
    public Bounds Bounds => _bounds ??= Around();
    private Bounds? _bounds;

    public int FindPart(string name) => Array.FindIndex(Parts, part => part.Name == name);

    private Bounds Around()
    {
        Bounds? all = null;
        var solid = Things.Concat(Movers.SelectMany(mover => mover.Meshes)).Concat(Parts.SelectMany(part => part.Meshes)).ToList();
        foreach (var mesh in solid.Count > 0 ? solid : [.. Ground])
            all = all?.Include(mesh.Bounds) ?? mesh.Bounds;
        return all ?? default;
    }
}

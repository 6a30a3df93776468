using System.Numerics;

namespace Festival.Engine;

/// <summary>A named place in a model, where something hangs or somebody stands.</summary>
public sealed record ModelSpot(string Name, Matrix4x4 Place);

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

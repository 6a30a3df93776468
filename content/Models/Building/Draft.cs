using System.Numerics;
using Festival.Engine;

namespace Festival.Content.Models;

/// <param name="Parent">Index of the part that it follows; 0: the model itself.</param>
internal sealed record DraftPart(string Name, int Parent, Matrix4x4 Frame, float Lag);

/// <summary>A model with its shape and lights, not yet shaded.</summary>
internal sealed class Draft(IReadOnlyDictionary<string, string> parameters)
{
    public IReadOnlyDictionary<string, string> Parameters { get; } = parameters;
    public Shape Shape { get; init; } = new();
    public List<Lamp> Lamps { get; } = [];
    public List<LightBeam> Beams { get; } = [];
    public List<ModelSpot> Spots { get; } = [];

    /// <summary>The first one is the model itself.</summary>
    public List<DraftPart> Parts { get; } = [new("", 0, Matrix4x4.Identity, 0)];

    /// <summary>Equal for equal shapes, whatever parameters led to them.</summary>
    public string Key => _key ??= Shading.Key(Shape);
    private string? _key;

    public int FindPart(string name) => Parts.FindIndex(part => part.Name == name);

    /// <summary>Puts another draft into this one, as a piece of a part. Parts of the same name become one.</summary>
    public void Append(Draft other, Matrix4x4 place, int part)
    {
        var partOf = new byte[other.Parts.Count];
        partOf[0] = (byte)part;
        for (int i = 1; i < partOf.Length; i++)
        {
            var added = other.Parts[i];
            int known = FindPart(added.Name);
            if (known < 0)
            {
                known = Parts.Count;
                Parts.Add(added with { Parent = partOf[added.Parent], Frame = added.Frame * place });
            }
            partOf[i] = (byte)known;
        }
        int first = Shape.Vertices.Count;
        Shape.Append(other.Shape, place);
        foreach (ref var vertex in Shape.Span[first..])
            vertex.Part = partOf[vertex.Part];
        AppendLights(other, place);
    }

    public void AppendLights(Draft other, Matrix4x4 place)
    {
        foreach (var lamp in other.Lamps)
            Lamps.Add(lamp with { Position = Vector3.Transform(lamp.Position, place) });
        foreach (var beam in other.Beams)
            Beams.Add(beam with { From = Vector3.Transform(beam.From, place), To = Vector3.Transform(beam.To, place) });
        foreach (var spot in other.Spots)
            Spots.Add(spot with { Place = spot.Place * place });
    }
}

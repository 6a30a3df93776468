using System.Numerics;
using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>Makes finished models of templates.</summary>
internal sealed class ModelMaker(TemplateLibrary library, Shading shading)
{
    private readonly System.Collections.Concurrent.ConcurrentDictionary<string, Lazy<Shape>> _shaded = new();

    public TemplateLibrary Library => library;

    /// <summary>For something else, with nothing kept so far.</summary>
    public ModelMaker Anew() => new(library.Anew(), shading);

    /// <summary>A model of its own: an element whose name becomes the model's.</summary>
    public Model Make(TemplateElement element)
    {
        var arguments = element.Arguments();
        if (!arguments.Remove("name", out string? name) || !library.Has(element.Kind))
            throw element.Error("Expected a template with a name.");
        return Join(name, [(library.Build(element.Kind, arguments), Matrix4x4.Identity)], Vector3.Zero);
    }

    /// <summary>Several templates as one model. Each is shaded on its own and then put where it belongs.</summary>
    public Model Join(string name, IReadOnlyList<(Draft Draft, Matrix4x4 Place)> placements, Vector3 origin, float cell = float.PositiveInfinity)
    {
        var all = new Draft(new Dictionary<string, string>());
        foreach (var (draft, place) in placements)
            all.Append(draft.With(Shade(draft)), place * Matrix4x4.CreateTranslation(-origin), 0);
        return new()
        {
            Name = name,
            Ground = MeshPacker.Pack(name + " ground", all.Shape.Where(vertex => vertex.IsGround), cell),
            Things = MeshPacker.Pack(name, all.Shape.Where(vertex => !vertex.IsGround && vertex.Part == 0), cell),
            Movers = [.. all.Parts.Skip(1).Select((part, index) => new Mover(part.Parent - 1, part.Frame, part.Motion!.Turn, part.Motion.Seconds, part.Motion.Rocks,
                MeshPacker.Pack(name, all.Shape.Where(vertex => vertex.Part == index + 1))))],
            Lamps = [.. all.Lamps],
            Beams = [.. all.Beams],
            Spots = [.. all.Spots],
            Walk = WalkMaskMaker.Make(all.Shape, origin),
        };
    }

    private Shape Shade(Draft draft) => _shaded.GetOrAdd(draft.Key, _ => new(() => shading.ShadeBuilding(draft.Shape))).Value;
}

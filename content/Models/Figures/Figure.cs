using System.Numerics;
using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>A draft whose parts are in the order in which they are posed.</summary>
internal sealed class Figure
{
    private const float Reach = 0.45f;

    private Figure(Shape shape, ModelPart[] parts, string clip)
    {
        Shape = shape;
        Parts = parts;
        Clip = clip;
    }

    /// <summary>At rest. A vertex's part is an index into <see cref="Parts"/> plus 1; 0: it stands on the floor.</summary>
    public Shape Shape { get; }

    /// <summary>Without their meshes.</summary>
    public ModelPart[] Parts { get; }

    public string Clip { get; }

    /// <param name="rest">The pose in which the figure is shaded.</param>
    public static Figure Make(Draft draft, Clip rest, Shading shading)
    {
        var order = Order(draft);
        var indexOf = new int[draft.Parts.Count];
        for (int i = 0; i < order.Count; i++)
            indexOf[order[i].Part] = i;

        var shape = draft.Shape.Clone();
        foreach (ref var vertex in shape.Span)
            vertex.Part = (byte)(vertex.Part == 0 ? 0 : indexOf[vertex.Part] + 1);

        var parts = order.Select((entry, index) =>
        {
            var part = draft.Parts[entry.Part];
            return new ModelPart(index == 0 ? "root" : part.Name, entry.Parent < 0 ? -1 : indexOf[entry.Parent], part.Frame, part.Lag, [],
                part.Name.StartsWith("leg") || part.Name.StartsWith("foot") ? Soles(shape, index + 1) : []);
        }).ToArray();
        var figure = new Figure(shape, parts, draft.Parameters.GetValueOrDefault("play", ""));
        shading.Occlude(shape, figure.Posed(rest, 0), Reach);
        return figure;
    }

    /// <param name="time">A share of the clip.</param>
    public Shape Posed(Clip clip, float time)
    {
        var pose = new FigurePose(Parts);
        pose.Play(clip);
        pose.Time = time * clip.Seconds;
        pose.Apply();
        var posed = Shape.Clone();
        foreach (ref var vertex in posed.Span)
        {
            if (vertex.Part == 0)
                continue;
            var matrix = pose.Matrices[vertex.Part - 1];
            vertex.Position = Vector3.Transform(vertex.Position, matrix);
            vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, matrix));
        }
        return posed;
    }

    public Model ToModel(string name) => new()
    {
        Name = name,
        Things = MeshPacker.Pack(name, Shape.Where(vertex => vertex.Part == 0)),
        Parts = [.. Parts.Select((part, index) => part with { Meshes = MeshPacker.Pack($"{name} {part.Name}", Shape.Where(vertex => vertex.Part == index + 1)) })],
        Clip = Clip,
    };

    // Parents first. Of the outermost parts the legs follow the figure, the choir nobody, and all others the body.
    private static List<(int Part, int Parent)> Order(Draft draft)
    {
        int body = draft.FindPart("body");
        var order = new List<(int, int)> { (0, -1) };
        var waiting = new Queue<int>(Enumerable.Range(1, draft.Parts.Count - 1));
        while (waiting.TryDequeue(out int index))
        {
            int parent = ParentOf(index);
            if (parent < 0 || order.Any(entry => entry.Item1 == parent))
                order.Add((index, parent));
            else
                waiting.Enqueue(index);
        }
        return order;

        int ParentOf(int index)
        {
            var part = draft.Parts[index];
            return part.Name.StartsWith("choir") ? -1
                : part.Parent > 0 ? part.Parent
                : index == body || part.Name.StartsWith("leg") ? 0
                : Math.Max(body, 0);
        }
    }

    // The points of a foot that are the lowest for some way of turning it.
    private static Vector3[] Soles(Shape shape, int part)
    {
        const int Directions = 300;
        var points = shape.Vertices.Where(vertex => vertex.Part == part).Select(vertex => vertex.Position).Distinct().ToArray();
        return [.. Enumerable.Range(0, points.Length == 0 ? 0 : Directions).Select(i =>
        {
            float height = 1 - 2 * (i + 0.5f) / Directions, radius = MathF.Sqrt(1 - height * height);
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            var direction = new Vector3(radius * cos, height, radius * sin);
            return points.MaxBy(point => Vector3.Dot(point, direction));
        }).Distinct()];
    }
}

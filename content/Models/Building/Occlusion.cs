using System.Numerics;
using System.Runtime.InteropServices;

namespace Festival.Content.Models;

/// <summary>Soft shade in corners and near the ground: for each vertex, how much of the sky above it is hidden.</summary>
internal sealed class Occlusion
{
    private const int Rays = 40;

    /// <summary>Spread over the half of the sky that a surface sees; z is away from it.</summary>
    private static readonly Vector3[] Directions = [.. Enumerable.Range(0, Rays).Select(ray =>
    {
        float radius = MathF.Sqrt((ray + 0.5f) / Rays);
        var (sin, cos) = MathF.SinCos(ray * 2.39996f);
        return new Vector3(radius * cos, radius * sin, MathF.Sqrt(1 - radius * radius));
    })];

    private readonly Shape _shape;
    private readonly float _reach;
    private readonly TriangleTree _tree;

    private Occlusion(Shape shape, float reach)
    {
        _shape = shape;
        _reach = reach;
        // Signs and floor lines shade nothing.
        _tree = new(shape, static corner => corner.Occlusion > 0.5f);
    }

    /// <returns>The light that reaches each vertex, 0 to 1.</returns>
    public static float[] Measure(Shape shape, float reach)
    {
        var light = new float[shape.Vertices.Count];
        if (light.Length == 0)
            return light;
        var occlusion = new Occlusion(shape, reach);
        Parallel.For(0, light.Length, i => light[i] = occlusion.LightAt(shape.Vertices[i]));
        int[] places = occlusion.FindPlaces();
        for (int pass = 0; pass < 3; pass++)
            light = occlusion.Even(light, places);
        return light;
    }

    private float LightAt(ShapeVertex vertex)
    {
        // The ground takes its shade from the ground mask.
        if (vertex.IsGround)
            return 1;
        var normal = vertex.Normal;
        var from = vertex.Position + normal * 0.02f;
        var side = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var up = Vector3.Cross(normal, side);
        float hidden = 0;
        foreach (var ray in Directions)
        {
            var direction = side * ray.X + up * ray.Y + normal * ray.Z;
            float ground = direction.Y < -0.01f ? MathF.Max(0, from.Y / -direction.Y) : _reach;   // at y = 0
            float distance = _tree.Hit(from, direction, MathF.Min(ground, _reach));
            if (distance < _reach)
                hidden += 1 - distance / _reach * (distance / _reach);
        }
        return 1 - hidden / Rays;
    }

    // Averages over flat neighbours and over vertices in one place, or fans and long triangles show streaks.
    private float[] Even(float[] light, int[] places)
    {
        var vertices = _shape.Span;
        var indices = CollectionsMarshal.AsSpan(_shape.Indices);
        var sum = (float[])light.Clone();
        var weight = new float[light.Length];
        Array.Fill(weight, 1);
        for (int i = 0; i < indices.Length; i += 3)
        {
            for (int corner = 0; corner < 3; corner++)
            {
                int a = indices[i + corner], b = indices[i + (corner + 1) % 3];
                if (Vector3.Dot(vertices[a].Normal, vertices[b].Normal) < 0.9f)
                    continue;
                sum[a] += light[b];
                sum[b] += light[a];
                weight[a]++;
                weight[b]++;
            }
        }
        var shared = new (float Sum, float Weight)[light.Length];
        for (int i = 0; i < light.Length; i++)
        {
            ref var place = ref shared[places[i]];
            place = (place.Sum + sum[i], place.Weight + weight[i]);
        }
        for (int i = 0; i < light.Length; i++)
            sum[i] = shared[places[i]].Sum / shared[places[i]].Weight;
        return sum;
    }

    /// <returns>For each vertex the first one that lies in the same place and faces the same way.</returns>
    private int[] FindPlaces()
    {
        var places = new int[_shape.Vertices.Count];
        var known = new Dictionary<(Vector3, Vector3), int>(places.Length);
        for (int i = 0; i < places.Length; i++)
        {
            ref readonly var vertex = ref _shape.Span[i];
            ref int first = ref CollectionsMarshal.GetValueRefOrAddDefault(known, (Vector3.Round(vertex.Position * 200), Vector3.Round(vertex.Normal * 3)), out bool exists);
            places[i] = first = exists ? first : i;
        }
        return places;
    }
}

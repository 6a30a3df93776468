using System.Numerics;

namespace Festival.Content.Models;

/// <summary>Soft shade in corners and near the ground: for each vertex, how much of the sky above it is hidden.</summary>
internal sealed class Occlusion
{
    private const int Rays = 40;
    private readonly Shape _shape;
    private readonly float _reach;
    private readonly TriangleTree _tree;

    private Occlusion(Shape shape, float reach)
    {
        _shape = shape;
        _reach = reach;
        // Signs and floor lines shade nothing.
        _tree = new(shape, triangle => shape.Vertices[shape.Indices[triangle * 3]].Occlusion > 0.5f);
    }

    /// <returns>The light that reaches each vertex, 0 to 1.</returns>
    public static float[] Measure(Shape shape, float reach)
    {
        var light = new float[shape.Vertices.Count];
        if (light.Length == 0)
            return light;
        var occlusion = new Occlusion(shape, reach);
        Parallel.For(0, light.Length, i => light[i] = occlusion.LightAt(shape.Vertices[i]));
        for (int pass = 0; pass < 3; pass++)
            light = occlusion.Even(light);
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
        for (int ray = 0; ray < Rays; ray++)
        {
            float radius = MathF.Sqrt((ray + 0.5f) / Rays);
            var (sin, cos) = MathF.SinCos(ray * 2.39996f);
            var direction = side * (radius * cos) + up * (radius * sin) + normal * MathF.Sqrt(1 - radius * radius);
            float ground = direction.Y < -0.01f ? MathF.Max(0, from.Y / -direction.Y) : _reach;   // at y = 0
            float distance = _tree.Hit(from, direction, MathF.Min(ground, _reach));
            if (distance < _reach)
                hidden += 1 - distance / _reach * (distance / _reach);
        }
        return 1 - hidden / Rays;
    }

    // Averages over flat neighbours and over vertices in one place, or fans and long triangles show streaks.
    private float[] Even(float[] light)
    {
        var (vertices, indices) = (_shape.Vertices, _shape.Indices);
        var sum = (float[])light.Clone();
        var weight = new float[light.Length];
        Array.Fill(weight, 1);
        for (int i = 0; i < indices.Count; i += 3)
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
        var shared = new Dictionary<(Vector3, Vector3), (float Sum, float Weight)>(light.Length);
        for (int i = 0; i < light.Length; i++)
        {
            shared.TryGetValue(Place(i), out var known);
            shared[Place(i)] = (known.Sum + sum[i], known.Weight + weight[i]);
        }
        for (int i = 0; i < light.Length; i++)
        {
            var (total, count) = shared[Place(i)];
            sum[i] = total / count;
        }
        return sum;

        (Vector3, Vector3) Place(int i) => (Vector3.Round(vertices[i].Position * 200), Vector3.Round(vertices[i].Normal * 3));
    }
}

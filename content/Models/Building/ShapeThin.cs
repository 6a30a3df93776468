using System.Numerics;

namespace Festival.Content.Models;

internal sealed partial class Shape
{
    /// <summary>Joins corners of one colour and part that lie close together: from far away nobody sees the difference.</summary>
    /// <param name="gap">Side of the cubes in which one corner is left.</param>
    public Shape Thin(float gap)
    {
        var thin = new Shape();
        var cells = new Dictionary<(byte, byte, Vector3 Color, Vector3 Cell), int>();
        var counts = new List<int>();
        int[] places = [.. Vertices.Select(Join)];
        for (int i = 0; i < thin.Vertices.Count; i++)
            thin.Vertices[i] = thin.Vertices[i] with
            {
                Position = thin.Vertices[i].Position / counts[i],
                Normal = Vector3.Normalize(thin.Vertices[i].Normal + new Vector3(0, 0.001f, 0)),
                Occlusion = thin.Vertices[i].Occlusion / counts[i],
            };
        for (int i = 0; i < Indices.Count; i += 3)
        {
            var (a, b, c) = (places[Indices[i]], places[Indices[i + 1]], places[Indices[i + 2]]);
            if (a != b && b != c && c != a)
                thin.Triangle(a, b, c);
        }
        return thin.Where(static vertex => true);

        int Join(ShapeVertex vertex)
        {
            var key = (vertex.Part, vertex.Slot, Round(vertex.Color, 0.1f), Round(vertex.Position, gap));
            if (!cells.TryGetValue(key, out int index))
            {
                cells[key] = index = thin.Vertices.Count;
                thin.Vertices.Add(vertex);
                counts.Add(1);
                return index;
            }
            var sum = thin.Vertices[index];
            thin.Vertices[index] = sum with { Position = sum.Position + vertex.Position, Normal = sum.Normal + vertex.Normal, Occlusion = sum.Occlusion + vertex.Occlusion };
            counts[index]++;
            return index;
        }
    }

    private static Vector3 Round(Vector3 value, float step) =>
        new(MathF.Round(value.X / step), MathF.Round(value.Y / step), MathF.Round(value.Z / step));
}

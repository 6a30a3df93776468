using System.Numerics;

namespace Festival.Content.Models;

internal sealed partial class Shape
{
    private static readonly int[] IcosahedronFaces =
    [
        0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8,
        3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1,
    ];

    /// <summary>Foliage or rock: a subdivided icosahedron, pushed in and out by smooth noise.</summary>
    public void Lump(Vector3 radius, int detail, float roughness, int seed, bool flat)
    {
        var (corners, faces) = Sphere(detail);
        var random = new Random(seed);
        var offset = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 20;
        for (int i = 0; i < corners.Count; i++)
            corners[i] *= radius * (1 + roughness * Noise(corners[i] * 2.2f + offset));

        var normals = new Vector3[corners.Count];
        for (int i = 0; i < faces.Count; i++)
            normals[faces[i]] += FaceNormal(i / 3 * 3);
        if (!flat)
        {
            int first = Vertices.Count;
            for (int i = 0; i < corners.Count; i++)
                Add(corners[i], normals[i]);
            for (int i = 0; i < faces.Count; i += 3)
                Triangle(first + faces[i], first + faces[i + 1], first + faces[i + 2]);
            return;
        }
        for (int i = 0; i < faces.Count; i += 3)
        {
            // Mostly flat, a little round: facets without hard steps.
            var face = Vector3.Normalize(FaceNormal(i)) * 1.2f;
            Triangle(Corner(faces[i]), Corner(faces[i + 1]), Corner(faces[i + 2]));
            int Corner(int index) => Add(corners[index], face + Vector3.Normalize(normals[index]));
        }

        Vector3 FaceNormal(int face) =>
            Vector3.Cross(corners[faces[face + 1]] - corners[faces[face]], corners[faces[face + 2]] - corners[faces[face]]);
    }

    private static (List<Vector3> Corners, List<int> Faces) Sphere(int detail)
    {
        float golden = (1 + MathF.Sqrt(5)) / 2;
        List<Vector3> corners =
        [
            new(-1, golden, 0), new(1, golden, 0), new(-1, -golden, 0), new(1, -golden, 0), new(0, -1, golden), new(0, 1, golden),
            new(0, -1, -golden), new(0, 1, -golden), new(golden, 0, -1), new(golden, 0, 1), new(-golden, 0, -1), new(-golden, 0, 1),
        ];
        for (int i = 0; i < corners.Count; i++)
            corners[i] = Vector3.Normalize(corners[i]);
        var faces = IcosahedronFaces.ToList();
        for (; detail > 0; detail--)
        {
            var middles = new Dictionary<(int, int), int>();
            var finer = new List<int>(faces.Count * 4);
            for (int i = 0; i < faces.Count; i += 3)
            {
                var (a, b, c) = (faces[i], faces[i + 1], faces[i + 2]);
                var (ab, bc, ca) = (Middle(a, b), Middle(b, c), Middle(c, a));
                finer.AddRange([a, ab, ca, b, bc, ab, c, ca, bc, ab, bc, ca]);
            }
            faces = finer;

            int Middle(int a, int b)
            {
                var key = (Math.Min(a, b), Math.Max(a, b));
                if (!middles.TryGetValue(key, out int middle))
                {
                    middles[key] = middle = corners.Count;
                    corners.Add(Vector3.Normalize(corners[a] + corners[b]));
                }
                return middle;
            }
        }
        return (corners, faces);
    }

    private static float Noise(Vector3 at) =>
        MathF.Sin(at.X * 1.3f + MathF.Sin(at.Y * 1.7f)) * MathF.Sin(at.Y * 1.1f + MathF.Sin(at.Z * 1.9f)) + 0.5f * MathF.Sin(at.Z * 2.3f + at.X);
}

using System.Numerics;

namespace Festival.Content.Models;

internal sealed partial class Shape
{
    /// <summary>
    /// A box that stands on its base; taper scales its top. The bevel keeps the normals of the faces,
    /// so only the strips between them blend and catch the light: it looks rounded for free.
    /// </summary>
    public void Box(Vector3 size, float bevel, Vector2 taper)
    {
        var half = size / 2;
        bevel = MathF.Min(bevel, 0.6f * MathF.Min(half.X, MathF.Min(half.Y, half.Z)));
        var corners = new int[8, 3];   // one vertex for each corner and axis of the face
        for (int corner = 0; corner < 8; corner++)
        {
            var side = new Vector3((corner & 1) == 0 ? -1 : 1, (corner & 2) == 0 ? -1 : 1, (corner & 4) == 0 ? -1 : 1);
            for (int axis = 0; axis < 3; axis++)
            {
                var inset = new Vector3(bevel);
                inset[axis] = 0;
                var at = side * (half - inset);
                float height = (at.Y + half.Y) / size.Y;
                var normal = axis switch
                {
                    0 => new Vector3(side.X, (1 - taper.X) * half.X / size.Y, 0),
                    1 => new Vector3(0, side.Y, 0),
                    _ => new Vector3(0, (1 - taper.Y) * half.Z / size.Y, side.Z),
                };
                corners[corner, axis] = Add(new(at.X * (1 + (taper.X - 1) * height), at.Y + half.Y, at.Z * (1 + (taper.Y - 1) * height)), normal);
            }
        }
        Face(0, 0, 4, 6, 2);
        Face(0, 1, 3, 7, 5);
        Face(1, 0, 1, 5, 4);
        Face(1, 2, 6, 7, 3);
        Face(2, 0, 2, 3, 1);
        Face(2, 4, 5, 7, 6);
        if (bevel <= 0.0001f)
            return;
        for (int corner = 0; corner < 8; corner++)
        {
            for (int axis = 0; axis < 3; axis++)
                if ((corner & 1 << axis) == 0)
                    Edge(corner, corner | 1 << axis, (axis + 1) % 3, (axis + 2) % 3);
            TriangleOutwards(corners[corner, 0], corners[corner, 1], corners[corner, 2]);
        }

        void Face(int axis, int a, int b, int c, int d) => Quad(corners[a, axis], corners[b, axis], corners[c, axis], corners[d, axis]);

        void Edge(int from, int to, int face, int otherFace)
        {
            var (a, b, c, d) = (corners[from, face], corners[to, face], corners[to, otherFace], corners[from, otherFace]);
            if (FacesOutwards(a, b, c))
                Quad(a, b, c, d);
            else
                Quad(d, c, b, a);
        }
    }

    /// <summary>
    /// Turns a profile of (radius, height), bottom to top, round y. Corners sharper than crease are beveled or split, others smooth.
    /// </summary>
    public void Lathe(ReadOnlySpan<Vector2> profile, int sides, float bevel, float crease = 40, float from = 0, float sweep = 360, bool flat = false)
    {
        const float OnAxis = 1e-5f;
        var rings = LatheRings(profile, bevel, crease);
        int columns = flat ? sides * 2 : sides + 1, first = Vertices.Count;
        foreach (var (at, normal, _) in rings)
        {
            for (int column = 0; column < columns; column++)
            {
                float turn = Angle(flat ? (column + 1) / 2 : column), facing = Angle(flat ? column / 2 + 0.5f : column);
                Add(new(at.X * MathF.Sin(turn), at.Y, at.X * MathF.Cos(turn)),
                    new Vector3(normal.X * MathF.Sin(facing), normal.Y + 1e-6f, normal.X * MathF.Cos(facing)));
            }
        }
        for (int ring = 0; ring + 1 < rings.Count; ring++)
        {
            if (!rings[ring].JoinsNext)
                continue;
            for (int side = 0; side < sides; side++)
            {
                int a = first + ring * columns + (flat ? side * 2 : side), b = a + 1, above = a + columns;
                if (rings[ring].At.X > OnAxis)
                    Triangle(a, b, above + 1);
                if (rings[ring + 1].At.X > OnAxis)
                    Triangle(a, above + 1, above);
            }
        }

        float Angle(float column) => float.DegreesToRadians(from + sweep * column / sides);
    }

    private static List<(Vector2 At, Vector2 Normal, bool JoinsNext)> LatheRings(ReadOnlySpan<Vector2> profile, float bevel, float crease)
    {
        var rings = new List<(Vector2, Vector2, bool)>();
        var direction = Vector2.Normalize(profile[1] - profile[0]);
        rings.Add((profile[0], Outwards(direction), true));
        for (int i = 1; i < profile.Length - 1; i++)
        {
            var next = Vector2.Normalize(profile[i + 1] - profile[i]);
            float angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector2.Dot(direction, next), -1, 1)));
            float cut = MathF.Min(bevel, 0.4f * MathF.Min(Vector2.Distance(profile[i], profile[i - 1]), Vector2.Distance(profile[i + 1], profile[i])));
            if (angle < crease)
                rings.Add((profile[i], Vector2.Normalize(Outwards(direction) + Outwards(next)), true));
            else
            {
                bool beveled = cut > 0.001f;
                rings.Add((beveled ? profile[i] - direction * cut : profile[i], Outwards(direction), beveled));
                rings.Add((beveled ? profile[i] + next * cut : profile[i], Outwards(next), true));
            }
            direction = next;
        }
        rings.Add((profile[^1], Outwards(direction), false));
        return rings;

        static Vector2 Outwards(Vector2 direction) => new(direction.Y, -direction.X);
    }

    /// <summary>A ball; cut takes off that share from below: 0.5 leaves a dome.</summary>
    public void Ball(Vector3 radius, int sides, int rows, float cut = 0, bool flat = false)
    {
        var profile = new Vector2[rows + 1];
        for (int row = 0; row <= rows; row++)
        {
            float angle = -MathF.PI / 2 + MathF.PI * (cut + (1 - cut) * row / rows);
            profile[row] = new(MathF.Max(0, MathF.Cos(angle)), MathF.Sin(angle));
        }
        var unit = new Shape { Brush = Brush };
        unit.Lathe(profile, sides, 0, flat ? 0 : 180, flat: flat);
        Append(unit, Matrix4x4.CreateScale(radius));
    }

    /// <summary>A round bar along points: pipes, ropes, trusses.</summary>
    public void Bar(IReadOnlyList<Vector3> points, float fromRadius, float toRadius, int sides)
    {
        for (int i = 0; i < points.Count; i++)
        {
            var along = Vector3.Normalize(points[Math.Min(i + 1, points.Count - 1)] - points[Math.Max(i - 1, 0)]);
            var side = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
            var up = Vector3.Cross(along, side);
            float radius = float.Lerp(fromRadius, toRadius, i / (float)(points.Count - 1));
            int ring = Vertices.Count, before = ring - sides - 1;
            for (int corner = 0; corner <= sides; corner++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (corner + 0.5f) / sides);
                var normal = side * cos + up * sin;
                Add(points[i] + normal * radius, normal);
            }
            for (int corner = 0; i > 0 && corner < sides; corner++)
                Quad(before + corner, before + corner + 1, ring + corner + 1, ring + corner);
        }
    }
}

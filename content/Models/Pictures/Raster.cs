using System.Numerics;

namespace Festival.Content.Models;

/// <summary>Finds out which triangle is seen in each pixel, and how far away it is.</summary>
internal sealed class Raster
{
    private const int Nothing = -1;
    private readonly Vector4[] _corners;
    private readonly IReadOnlyList<int> _indices;
    private readonly float[] _depth;
    private readonly int[] _triangles;

    /// <param name="hidesBacks">Leaves out triangles that are seen from behind.</param>
    public Raster(Shape shape, Matrix4x4 viewProjection, int width, int height, bool hidesBacks)
    {
        Width = width;
        Height = height;
        _indices = shape.Indices;
        _depth = new float[width * height];
        _triangles = new int[width * height];
        Array.Fill(_depth, float.MaxValue);
        Array.Fill(_triangles, Nothing);
        _corners = [.. shape.Vertices.Select(vertex => ToScreen(Vector4.Transform(vertex.Position, viewProjection)))];
        for (int triangle = 0; triangle < _indices.Count / 3; triangle++)
            Draw(triangle, hidesBacks);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>The depth of the nearest surface, 0 to 1; beyond all where there is none.</summary>
    public float DepthAt(int x, int y) => (uint)x < Width && (uint)y < Height ? _depth[y * Width + x] : float.MaxValue;

    /// <summary>The triangle in a pixel and the shares of its corners.</summary>
    public bool TryFind(int x, int y, out int triangle, out Vector3 shares)
    {
        triangle = _triangles[y * Width + x];
        shares = default;
        if (triangle == Nothing)
            return false;
        var (a, b, c) = Corners(triangle);
        var point = new Vector2(x + 0.5f, y + 0.5f);
        shares = new Vector3(Area(b, c, point) * a.W, Area(c, a, point) * b.W, Area(a, b, point) * c.W);
        shares /= shares.X + shares.Y + shares.Z;
        return true;
    }

    // x and y in pixels from the top left; W is 1 / distance, so that shares come out right in perspective.
    private Vector4 ToScreen(Vector4 clip) =>
        new((clip.X / clip.W + 1) / 2 * Width, (1 - clip.Y / clip.W) / 2 * Height, clip.Z / clip.W, 1 / clip.W);

    private (Vector4, Vector4, Vector4) Corners(int triangle) =>
        (_corners[_indices[triangle * 3]], _corners[_indices[triangle * 3 + 1]], _corners[_indices[triangle * 3 + 2]]);

    private void Draw(int triangle, bool hidesBacks)
    {
        var (a, b, c) = Corners(triangle);
        float area = Area(a, b, new(c.X, c.Y));
        // On the screen y points down, so what is counter-clockwise in space has a negative area here.
        if (area == 0 || hidesBacks && area > 0)
            return;
        int left = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), right = Math.Min(Width - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)));
        int top = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), bottom = Math.Min(Height - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)));
        for (int y = top; y <= bottom; y++)
        {
            for (int x = left; x <= right; x++)
            {
                var point = new Vector2(x + 0.5f, y + 0.5f);
                float u = Area(b, c, point) / area, v = Area(c, a, point) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0)
                    continue;
                float depth = u * a.Z + v * b.Z + w * c.Z;
                int pixel = y * Width + x;
                if (depth >= _depth[pixel])
                    continue;
                _depth[pixel] = depth;
                _triangles[pixel] = triangle;
            }
        }
    }

    private static float Area(Vector4 a, Vector4 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}

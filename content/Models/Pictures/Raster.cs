using System.Numerics;
using System.Runtime.Intrinsics;

namespace Festival.Content.Models;

/// <summary>Finds out which triangle is seen in each pixel of a strip of the picture, and how far away it is.</summary>
internal sealed class Raster
{
    private const int Nothing = -1;
    private readonly ScreenShape _shape;
    private readonly float[] _depth;
    private readonly int[] _triangles;
    private readonly int _top, _bottom;

    /// <param name="hidesBacks">Leaves out triangles that are seen from behind.</param>
    public Raster(ScreenShape shape, int top, int rows, bool hidesBacks)
    {
        (_shape, _top, _bottom) = (shape, top, top + rows - 1);
        // Pixels are drawn in eights, which may reach beyond the last one.
        _depth = new float[shape.Width * rows + Vector256<float>.Count];
        _triangles = new int[_depth.Length];
        Array.Fill(_depth, float.MaxValue);
        Array.Fill(_triangles, Nothing);
        for (int triangle = 0; triangle < shape.Count; triangle++)
            Draw(triangle, hidesBacks);
    }

    /// <summary>The depth of the nearest surface in four neighbours, 0 to 1; beyond all where there is none.</summary>
    public Vector128<float> DepthsFrom(int x, int y)
    {
        int at = (y - _top) * _shape.Width + x;
        return y < _top || y > _bottom ? Vector128.Create(float.MaxValue)
            : x >= 0 && x + 4 <= _shape.Width ? Vector128.Create(_depth, at)
            : Vector128.Create(DepthAt(0), DepthAt(1), DepthAt(2), DepthAt(3));

        float DepthAt(int across) => (uint)(x + across) < _shape.Width ? _depth[at + across] : float.MaxValue;
    }

    /// <summary>The triangle in a pixel and the shares of its corners.</summary>
    public bool TryFind(int x, int y, out int triangle, out Vector3 shares)
    {
        triangle = _triangles[(y - _top) * _shape.Width + x];
        shares = default;
        if (triangle == Nothing)
            return false;
        var (a, b, c) = _shape.Corners(triangle);
        var point = new Vector2(x + 0.5f, y + 0.5f);
        shares = new Vector3(Area(b, c, point) * a.W, Area(c, a, point) * b.W, Area(a, b, point) * c.W);
        shares /= shares.X + shares.Y + shares.Z;
        return true;
    }

    private void Draw(int triangle, bool hidesBacks)
    {
        var (a, b, c) = _shape.Corners(triangle);
        int top = Math.Max(_top, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), bottom = Math.Min(_bottom, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)));
        if (top > bottom)
            return;
        float area = Area(a, b, new(c.X, c.Y));
        // On the screen y points down, so what is counter-clockwise in space has a negative area here.
        if (area == 0 || hidesBacks && area > 0)
            return;
        int left = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), right = Math.Min(_shape.Width - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)));
        for (int y = top; y <= bottom; y++)
        {
            // Eight pixels in one go.
            float downA = (c.X - b.X) * (y + 0.5f - b.Y), downB = (a.X - c.X) * (y + 0.5f - c.Y);
            for (int x = left; x <= right; x += Vector256<float>.Count)
            {
                var across = Vector256.Create(x + 0.5f) + Vector256.ConvertToSingle(Vector256<int>.Indices);
                var u = (Vector256.Create(downA) - (c.Y - b.Y) * (across - Vector256.Create(b.X))) / area;
                var v = (Vector256.Create(downB) - (a.Y - c.Y) * (across - Vector256.Create(c.X))) / area;
                var w = Vector256<float>.One - u - v;
                var depth = u * a.Z + v * b.Z + w * c.Z;
                int pixel = (y - _top) * _shape.Width + x;
                var before = Vector256.Create(_depth, pixel);
                var seen = Vector256.LessThan(depth, before) & Vector256.GreaterThanOrEqual(u, Vector256<float>.Zero)
                    & Vector256.GreaterThanOrEqual(v, Vector256<float>.Zero) & Vector256.GreaterThanOrEqual(w, Vector256<float>.Zero)
                    & Vector256.LessThanOrEqual(across, Vector256.Create(right + 0.5f));
                if (seen == Vector256<float>.Zero)
                    continue;
                Vector256.ConditionalSelect(seen, depth, before).CopyTo(_depth, pixel);
                Vector256.ConditionalSelect(seen.AsInt32(), Vector256.Create(triangle), Vector256.Create(_triangles, pixel)).CopyTo(_triangles, pixel);
            }
        }
    }

    private static float Area(Vector4 a, Vector4 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}

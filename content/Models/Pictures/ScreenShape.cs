using System.Numerics;

namespace Festival.Content.Models;

/// <summary>Where a shape's triangles lie on a screen.</summary>
internal sealed class ScreenShape
{
    private readonly Vector4[] _corners;
    private readonly List<int> _indices;

    public ScreenShape(Shape shape, Matrix4x4 viewProjection, int width, int height)
    {
        (Width, Height, _indices) = (width, height, shape.Indices);
        _corners = new Vector4[shape.Vertices.Count];
        for (int i = 0; i < _corners.Length; i++)
            _corners[i] = ToScreen(Vector4.Transform(shape.Span[i].Position, viewProjection));
    }

    public int Width { get; }
    public int Height { get; }
    public int Count => _indices.Count / 3;

    public (Vector4, Vector4, Vector4) Corners(int triangle) =>
        (_corners[_indices[triangle * 3]], _corners[_indices[triangle * 3 + 1]], _corners[_indices[triangle * 3 + 2]]);

    // x and y in pixels from the top left; W is 1 / distance, so that shares come out right in perspective.
    private Vector4 ToScreen(Vector4 clip) =>
        new((clip.X / clip.W + 1) / 2 * Width, (1 - clip.Y / clip.W) / 2 * Height, clip.Z / clip.W, 1 / clip.W);
}

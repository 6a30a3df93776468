using System.Numerics;

namespace Festival.Engine;

/// <summary>What a camera sees in this frame.</summary>
public readonly struct CameraView
{
    private readonly Matrix4x4 _viewProjection;

    /// <summary>How far a box reaches along each axis of clip space, w included, for its own reach along x, y and z.</summary>
    private readonly Vector4 _alongX, _alongY, _alongZ;

    public CameraView(Camera camera)
    {
        Camera = camera;
        var view = camera.View;
        var m = _viewProjection = view * camera.Projection;
        _alongX = Vector4.Abs(new(m.M11, m.M12, m.M13, m.M14));
        _alongY = Vector4.Abs(new(m.M21, m.M22, m.M23, m.M24));
        _alongZ = Vector4.Abs(new(m.M31, m.M32, m.M33, m.M34));
        // A view matrix turns the world; its columns are the camera's own axes.
        Right = new(view.M11, view.M21, view.M31);
        Up = new(view.M12, view.M22, view.M32);
        Backward = new(view.M13, view.M23, view.M33);
    }

    public Camera Camera { get; }
    public Matrix4x4 ViewProjection => _viewProjection;
    public Vector3 Right { get; }
    public Vector3 Up { get; }
    /// <summary>From the scene towards the camera.</summary>
    public Vector3 Backward { get; }

    /// <summary>False when a box surely lies outside the picture.</summary>
    public bool CanSee(Bounds bounds)
    {
        var center = Vector4.Transform(new Vector4(bounds.Center, 1), _viewProjection);
        var half = bounds.Size / 2;
        var reach = _alongX * half.X + _alongY * half.Y + _alongZ * half.Z;
        float w = center.W + reach.W;
        return MathF.Abs(center.X) - reach.X <= w && MathF.Abs(center.Y) - reach.Y <= w && center.Z - reach.Z <= w && center.Z + reach.Z >= 0;
    }
}

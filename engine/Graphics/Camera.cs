using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// Looks along the forward axis of its object. Higher priorities are drawn later, over the others.
/// With <see cref="FollowsVirtualCameras"/> the leading <see cref="VirtualCamera"/> among its layers says where it stands.
/// </summary>
public sealed class Camera : Component
{
    public int Priority;
    /// <summary>Bit n: objects of layer n are drawn.</summary>
    public uint Layers = uint.MaxValue;
    public bool IsPerspective;
    /// <summary>Half the height of an orthographic view, in world units: as far as the canvas reaches.</summary>
    public float Size = 10;
    /// <summary>Of a perspective view, in degrees from the lower to the upper edge.</summary>
    public float FieldOfView = 40;
    public float Near = 0.3f;
    public float Far = 400;
    /// <summary>The shapes that its picture may have, as height through width: those of the canvas, unless it has more to show.</summary>
    public float MinAspect = Screen.MinAspect, MaxAspect = Screen.MaxAspect;
    /// <summary>The part of its picture or target that is drawn into, from 0 to 1.</summary>
    public Rect Viewport = Rect.Unit;
    /// <summary>Null draws over what is there.</summary>
    public Color32? ClearColor = Color32.Clear;
    /// <summary>Null: the canvas. Otherwise a picture that materials and the interface can show.</summary>
    public RenderTexture? Target;
    public bool FollowsVirtualCameras;
    /// <summary>Plain daylight unless a scene brings its own.</summary>
    public SceneLight Light = new();

    public float Aspect => Frame.Width / Frame.Height;

    /// <summary>What its picture covers, in units of the canvas or target. It may reach beyond the canvas, as the window does.</summary>
    public Rect Frame
    {
        get
        {
            var whole = Whole;
            return new(whole.X + Viewport.X * whole.Width, whole.Y + Viewport.Y * whole.Height, Viewport.Width * whole.Width, Viewport.Height * whole.Height);
        }
    }

    public VirtualCamera? Leader => FollowsVirtualCameras ? Session.Current.Get<Cameras>().FindLeader(Layers) : null;

    public Matrix4x4 View
    {
        get
        {
            var from = Leader?.Object ?? Object;
            return Matrix4x4.CreateLookTo(from.Position, from.Forward, Vector3.Transform(Vector3.UnitY, from.Rotation));
        }
    }

    public Matrix4x4 Projection
    {
        get
        {
            var leader = Leader;
            float beyond = Target == null ? Whole.Height / Session.Current.Screen.Canvas.Y : 1;
            if (IsPerspective)
            {
                float half = MathF.Tan(float.DegreesToRadians(leader?.FieldOfView ?? FieldOfView) / 2) * beyond;
                return Matrix4x4.CreatePerspectiveFieldOfView(2 * MathF.Atan(half), Aspect, Near, Far);
            }
            float height = 2 * (leader?.Size ?? Size) * beyond;
            return Matrix4x4.CreateOrthographic(height * Aspect, height, Near, Far);
        }
    }

    public Matrix4x4 ViewProjection => View * Projection;

    private Rect Whole
    {
        get
        {
            if (Target is { } target)
                return new(0, 0, target.Width, target.Height);
            var screen = Session.Current.Screen;
            return Leader is { } leader ? screen.Fit(leader.MinAspect, leader.MaxAspect) : screen.Fit(MinAspect, MaxAspect);
        }
    }

    /// <summary>From 0 to 1 inside the view, y up.</summary>
    public Vector2 WorldToViewport(Vector3 world)
    {
        var clip = Vector4.Transform(new Vector4(world, 1), ViewProjection);
        return new Vector2(clip.X, clip.Y) / clip.W / 2 + new Vector2(0.5f);
    }

    /// <summary>Where a point appears on the canvas (or target), in its units.</summary>
    public Vector2 WorldToCanvas(Vector3 world) => Frame.Min + WorldToViewport(world) * Frame.Size;

    /// <summary>The line of sight through a point of the canvas, from the near to the far plane.</summary>
    public (Vector3 From, Vector3 To) CanvasToLine(Vector2 canvas)
    {
        var point = ((canvas - Frame.Min) / Frame.Size - new Vector2(0.5f)) * 2;
        if (!Matrix4x4.Invert(ViewProjection, out var inverse))
            throw new InvalidOperationException($"The camera {Object.Path} has no view.");
        return (Unproject(new(point, 0, 1)), Unproject(new(point, 1, 1)));

        Vector3 Unproject(Vector4 clip)
        {
            var world = Vector4.Transform(clip, inverse);
            return new Vector3(world.X, world.Y, world.Z) / world.W;
        }
    }

    /// <summary>The point of the level ground under a point of the canvas.</summary>
    public Vector3 CanvasToGround(Vector2 canvas, float height = 0)
    {
        var (from, to) = CanvasToLine(canvas);
        return Vector3.Lerp(from, to, (height - from.Y) / (to.Y - from.Y));
    }

    /// <summary>The upright rectangle of the canvas that a box of the world covers.</summary>
    public Rect BoundsToCanvas(Bounds bounds)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (int i = 0; i < 8; i++)
        {
            var corner = WorldToCanvas(new(
                (i & 1) == 0 ? bounds.Min.X : bounds.Max.X, (i & 2) == 0 ? bounds.Min.Y : bounds.Max.Y, (i & 4) == 0 ? bounds.Min.Z : bounds.Max.Z));
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        }
        return Rect.FromMinMax(min, max);
    }

    protected override void OnEnable() => Session.Current.Get<Cameras>().Add(this);
    protected override void OnDisable() => Session.Current.Get<Cameras>().Remove(this);
}

using System.Numerics;

namespace Festival.Engine;

/// <summary>Keeps its widget above something in the world: the middle of its lower edge stands on the projected point.</summary>
public sealed class WorldAnchor : Component
{
    public Camera? Camera;

    /// <summary>Followed while it exists.</summary>
    public SceneObject? Target;

    /// <summary>From the target, or the place itself when there is none.</summary>
    public Vector3 Place;

    /// <summary>The camera's size at which the widget has its own size. Farther away it shrinks; 0 never lets it.</summary>
    public float SizeAtRest;

    /// <summary>It shrinks and grows no further than this.</summary>
    public float LeastScale = 0.5f, MostScale = 1.2f;

    /// <summary>Near the edge it moves aside rather than out of the picture.</summary>
    public bool StaysOnCanvas;

    protected override void OnEnable()
    {
        var widget = Object.RequireWidget();
        (widget.Anchor, widget.At) = (Anchor.Left | Anchor.Bottom, default);
        CanvasRoot.Current.WorldAnchors.Add(this);
    }

    protected override void OnDisable() => CanvasRoot.Current.WorldAnchors.Remove(this);

    /// <summary>After everything in the world has moved, and the widget has its size.</summary>
    internal void Follow()
    {
        if (!Camera.Exists())
            return;
        var widget = Object.RequireWidget();
        var point = Camera.WorldToCanvas(Target.Exists() ? Target.Position + Place : Place);
        float scale = SizeAtRest > 0 ? Math.Clamp(SizeAtRest / Camera.Size, LeastScale, MostScale) : 1;
        widget.CarriedScale = scale;
        float left = point.X - widget.Extent.X / 2;
        if (StaysOnCanvas)
            left = Math.Clamp(left, 0, Math.Max(0, CanvasRoot.Current.Size.X - widget.Extent.X));
        // Widgets are scaled around their middle.
        widget.CarriedTo = new(left, point.Y - widget.Extent.Y * (1 - scale) / 2);
    }
}

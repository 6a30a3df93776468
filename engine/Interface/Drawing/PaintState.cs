using System.Numerics;

namespace Festival.Engine;

/// <summary>What a widget inherits from all that holds it, at the moment it is drawn.</summary>
internal readonly record struct PaintState
{
    /// <summary>From the widget's own corner, y down, to the canvas, y up.</summary>
    public required Matrix3x2 ToCanvas { get; init; }
    public required Rect Clip { get; init; }
    public float Alpha { get; init; }
    public float Grey { get; init; }
    public bool AcceptsInput { get; init; }
    public bool BlocksTouches { get; init; }

    public PaintState For(Widget widget)
    {
        float alpha = Alpha * widget.Alpha;
        var (accepts, blocks) = (AcceptsInput, BlocksTouches);
        if (widget.Group is { } group)
        {
            alpha *= group.Alpha;
            accepts = group.Interactable && (accepts || group.IgnoreParentGroups);
            blocks = group.BlocksTouches && (blocks || group.IgnoreParentGroups);
        }
        var state = this with
        {
            ToCanvas = widget.ToParent * ToCanvas,
            Alpha = alpha,
            Grey = MathF.Max(Grey, widget.Grey),
            AcceptsInput = accepts,
            BlocksTouches = blocks,
        };
        if (!widget.Cuts)
            return state;
        var bounds = state.BoundsOf(widget.Extent);
        var room = widget.CutRoom;
        return state with { Clip = state.Clip.Intersect(new(bounds.X - room.X, bounds.Y - room.Y, bounds.Width + 2 * room.X, bounds.Height + 2 * room.Y)) };
    }

    /// <summary>The upright box around something as large as this at the widget's corner.</summary>
    public Rect BoundsOf(Vector2 extent)
    {
        var a = Vector2.Transform(Vector2.Zero, ToCanvas);
        var b = Vector2.Transform(extent, ToCanvas);
        if (ToCanvas.M12 == 0 && ToCanvas.M21 == 0)
            return Rect.FromMinMax(Vector2.Min(a, b), Vector2.Max(a, b));
        var c = Vector2.Transform(new(extent.X, 0), ToCanvas);
        var d = Vector2.Transform(new(0, extent.Y), ToCanvas);
        return Rect.FromMinMax(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}

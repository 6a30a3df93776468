using System.Numerics;

namespace Festival.Engine;

public abstract partial class Widget
{
    /// <summary>Fingers are thicker than the smallest buttons.</summary>
    private const float LeastTouchSize = 80;

    /// <summary>A finger came down on it; <see cref="Released"/> follows wherever it is lifted.</summary>
    public event Action<PointerEvent>? Pressed;
    public event Action<PointerEvent>? Released;

    /// <summary>The finger rested on it for half a second.</summary>
    public event Action<PointerEvent>? Held;

    /// <summary>The finger moves with the widget in its hold, from the first step that is clearly more than a tap.</summary>
    public event Action<PointerEvent>? Dragged;
    public event Action<PointerEvent>? DragEnded;

    public DragDirection DragDirection { get; set; }

    /// <summary>What floats over the map takes taps only: a drag that begins on it moves the map.</summary>
    public bool LetsDragsThrough { get; set; }

    /// <summary>The pointer is on it, or on something that lies over it.</summary>
    public bool IsPointedAt => IsUnder(Session.Current.Input.Position);

    /// <summary>For a finger that came down on something that lies over it and stands for it.</summary>
    public void PassPress(PointerEvent pointer) => OnPressed(pointer);
    public void PassRelease(PointerEvent pointer) => OnReleased(pointer, isTap: false);

    /// <summary>Keeps touches from what lies below it.</summary>
    internal virtual bool CatchesTouches => Touch == Touch.Block || Touch == Touch.Auto && (Look is { HasSurface: true } || TakesPress || Dragged != null);

    /// <summary>Wants to know of taps itself, instead of leaving them to what it stands on.</summary>
    internal virtual bool TakesPress => Pressed != null || Released != null || Held != null;

    internal virtual bool TakesDrag(Vector2 way) => (Dragged != null || DragEnded != null) && DragDirection switch
    {
        DragDirection.Sideways => MathF.Abs(way.X) > MathF.Abs(way.Y),
        DragDirection.Upright => MathF.Abs(way.Y) > MathF.Abs(way.X),
        _ => true,
    };

    /// <summary>True when the point of the canvas lies on it, as it was last drawn. What covers the canvas covers all beside it.</summary>
    internal bool IsUnder(Vector2 point)
    {
        if (!Painted.Clip.Contains(point))
            return false;
        var canvas = CanvasRoot.Current.Size;
        if (Extent.X >= canvas.X && Extent.Y >= canvas.Y && Vector2.Clamp(point, Vector2.Zero, canvas) != point)
            return true;
        if (!Matrix3x2.Invert(Painted.ToCanvas, out var fromCanvas))
            return false;
        var place = Vector2.Transform(point, fromCanvas);
        var margin = TakesPress ? Vector2.Max(Vector2.Zero, (new Vector2(LeastTouchSize) - Extent) / 2) : Vector2.Zero;
        return place.X >= -margin.X && place.Y >= -margin.Y && place.X < Extent.X + margin.X && place.Y < Extent.Y + margin.Y;
    }

    internal virtual void OnPressed(PointerEvent pointer) => Pressed?.Invoke(pointer);

    /// <param name="isTap">Lifted on the widget where it came down, without a drag.</param>
    internal virtual void OnReleased(PointerEvent pointer, bool isTap) => Released?.Invoke(pointer);

    internal virtual void OnHeld(PointerEvent pointer) => Held?.Invoke(pointer);
    internal virtual void OnDragged(PointerEvent pointer) => Dragged?.Invoke(pointer);
    internal virtual void OnDragEnded(PointerEvent pointer) => DragEnded?.Invoke(pointer);
    internal virtual void OnHover(bool isOver) { }
}

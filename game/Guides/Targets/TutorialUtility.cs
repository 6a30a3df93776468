namespace Festival.Game.Guides;

/// <summary>Where the things are on the canvas that guides point at.</summary>
public static class TutorialUtility
{
    /// <summary>The part of the canvas that a widget, or a place on the map, covers now.</summary>
    public static Rect GetWorldRect(SceneObject target)
    {
        if (target.Widget is { } widget)
            return widget.Bounds;
        var place = target.GetComponent<TutorialBounds>() ?? throw new InvalidOperationException($"{target.Path} is neither a widget nor marked by {nameof(TutorialBounds)}.");
        return App.Instance.MainCamera.BoundsToCanvas(place.GetBounds());
    }

    /// <summary>Lays a widget over a part of the canvas, wherever its parent stands.</summary>
    public static void SetWorldRect(Widget widget, Rect rect)
    {
        (widget.Anchor, widget.At) = (Anchor.Bottom | Anchor.Left, default);
        (widget.Width, widget.Height) = (rect.Width, rect.Height);
        // Unlike its anchor, its offset may change every frame at no cost.
        widget.Offset = rect.Min - widget.Object.Parent!.Widget!.Bounds.Min;
    }

    /// <summary>What the player taps to use a target: itself, or the first button on it that is switched on.</summary>
    public static Button? FindButton(SceneObject target) => target.GetComponent<Button>() ?? target.GetComponentInChildren<Button>();
}

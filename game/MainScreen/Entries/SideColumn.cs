namespace Festival.Game.MainScreen;

/// <summary>Entries at the side of the map. Those for which a low window has no room begin another column beside the first.</summary>
public sealed class SideColumn : Component
{
    /// <summary>Kept free at the screen's lower edge for what stands there.</summary>
    public float RoomBelow;

    /// <summary>The way to the next column, towards the middle.</summary>
    public float Step;

    protected override void LateUpdate()
    {
        var column = Object.Widget!;
        float room = CanvasRoot.Current.Size.Y + column.At.Y - RoomBelow, top = 0, start = 0, x = 0;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            if (Object.Children[i] is not { ActiveSelf: true, Widget: { } widget } || widget.Bounds.Height is not (> 0 and var height))
                continue;
            if (top > start && top + height - start > room)
                (start, x) = (top, x + Step);
            widget.Offset = new(x, start);
            top += height + column.Gap;
        }
    }
}

using System.Numerics;

namespace Festival.Engine;

/// <summary>Sees the interface as a player does: what is written on it, and where a finger reaches what.</summary>
public sealed class CanvasProbe(CanvasRoot canvas)
{
    /// <summary>The texts on screen, from the lowest to the topmost, without tags.</summary>
    public IReadOnlyList<string> Texts()
    {
        Refresh();
        return [.. canvas.Painted.OfType<Text>().Where(text => text.Value != "" && IsSeen(text)).Select(text => text.PlainValue)];
    }

    /// <summary>
    /// A point where a tap reaches a widget. The path names it and some of what holds it: "ShopPage/btnClose"; a number
    /// is a list's cell of that index: "MusicianListPage/Grid/3".
    /// </summary>
    /// <exception cref="InvalidOperationException">A player could not tap it: it is hidden, covered or switched off.</exception>
    public Vector2 FindTapPoint(string path)
    {
        Refresh();
        var widget = Find(path);
        if (!widget.Visible)
            throw new InvalidOperationException($"{path} is hidden.");
        ScrollToSight(widget);
        var wanted = PointerRouter.Taker(widget) ?? widget;
        if (!wanted.Painted.AcceptsInput || wanted is Button { Interactable: false })
            throw new InvalidOperationException($"{path} is not interactable.");
        if (!IsSeen(widget))
            throw new InvalidOperationException($"{path} is out of sight.");
        return FreePoint(widget, wanted, path);
    }

    /// <summary>The widget that a path names, visible ones first.</summary>
    public Widget Find(string path)
    {
        var places = new List<SceneObject> { canvas.Root };
        foreach (string name in path.Split('/'))
        {
            places = [.. places.SelectMany(place => Below(place, name)).Distinct()];
            if (places.Count == 0)
                throw new InvalidOperationException($"There is no {name} in {path}.");
        }
        return (places.Find(place => place.IsActive) ?? places[0]).RequireWidget();
    }

    private static IEnumerable<SceneObject> Below(SceneObject place, string name)
    {
        if (int.TryParse(name, out int index))
            return place.Widget is VirtualList list && list.CellAt(index) is { } cell ? [cell] : [];
        return place.Children.SelectMany(child => child.Name == name ? Below(child, name).Prepend(child) : Below(child, name));
    }

    private Vector2 FreePoint(Widget widget, Widget wanted, string path)
    {
        var bounds = widget.Painted.BoundsOf(widget.Extent).Intersect(widget.Painted.Clip);
        Widget? above = null;
        foreach (var share in (ReadOnlySpan<Vector2>)[new(0.5f), new(0.25f, 0.5f), new(0.75f, 0.5f), new(0.5f, 0.25f), new(0.5f, 0.75f)])
        {
            var point = bounds.Min + bounds.Size * share;
            var found = canvas.Pointer.Find(point);
            if ((PointerRouter.Taker(found) ?? found) == wanted || IsCellOf(widget, found))
                return point;
            above ??= found;
        }
        throw new InvalidOperationException(above == null ? $"{path} takes no taps." : $"{path} is covered by {above.Object.Path}.");
    }

    /// <summary>Whoever taps a list's cell means the button in it.</summary>
    private static bool IsCellOf(Widget cell, Widget? found)
    {
        if (cell.Object.Parent?.Widget is not VirtualList)
            return false;
        var at = PointerRouter.Taker(found)?.Object;
        while (at != null && at != cell.Object)
            at = at.Parent;
        return at != null;
    }

    private void ScrollToSight(Widget widget)
    {
        for (var at = widget.Object.Parent; at != null; at = at.Parent)
            if (at.Widget is ScrollView { Range: > 0 } view)
                view.ScrollTo(widget);
        Refresh();
    }

    private static bool IsSeen(Widget widget) =>
        widget.Painted.Alpha > 0.01f && !widget.Painted.BoundsOf(widget.Extent).Intersect(widget.Painted.Clip).IsEmpty;

    private void Refresh()
    {
        canvas.LayOut();
        canvas.Paint();
    }
}

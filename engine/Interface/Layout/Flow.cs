using System.Numerics;

namespace Festival.Engine;

/// <summary>Places the children that flow: one after the other in a column or row, or in the cells of a grid.</summary>
internal static class Flow
{
    public static (Vector2 Wish, float Least) Measure(Widget owner, Vector2 space) => owner.Layout switch
    {
        Arrangement.Row => MeasureRow(owner, space),
        Arrangement.Grid => MeasureGrid(owner, space),
        _ => MeasureColumn(owner, space),
    };

    public static void Arrange(Widget owner, Vector2 corner, Vector2 space)
    {
        switch (owner.Layout)
        {
            case Arrangement.Row: ArrangeRow(owner, corner, space); break;
            case Arrangement.Grid: ArrangeGrid(owner, corner, space); break;
            default: ArrangeColumn(owner, corner, space); break;
        }
    }

    private static (Vector2, float) MeasureRow(Widget owner, Vector2 space)
    {
        var children = owner.Object.Children;
        var sum = Sum(owner);
        float gaps = owner.Gap * Math.Max(0, sum.Count - 1), left = space.X - gaps;
        for (int i = 0; i < children.Count; i++)
        {
            if (Child(children, i) is not { Grow: 0 } child)
                continue;
            child.Measure(new(left, space.Y));
            left -= child.Wish.X;
        }
        float width = gaps, height = 0, least = gaps;
        for (int i = 0; i < children.Count; i++)
        {
            if (Child(children, i) is not { } child)
                continue;
            if (child.Grow > 0)
                child.Measure(new(MathF.Max(0, left) * child.Grow / sum.Grow, space.Y));
            width += child.Wish.X;
            least += child.Least;
            height = MathF.Max(height, child.Wish.Y);
        }
        return (new(width, height), least);
    }

    private static (Vector2, float) MeasureColumn(Widget owner, Vector2 space)
    {
        var children = owner.Object.Children;
        float width = 0, height = 0, least = 0;
        int count = 0;
        for (int i = 0; i < children.Count; i++)
        {
            if (Child(children, i) is not { } child)
                continue;
            child.Measure(space);
            width = MathF.Max(width, child.Wish.X);
            least = MathF.Max(least, child.Least);
            height += child.Wish.Y;
            count++;
        }
        return (new(width, height + owner.Gap * Math.Max(0, count - 1)), least);
    }

    private static (Vector2, float) MeasureGrid(Widget owner, Vector2 space)
    {
        var children = owner.Object.Children;
        int columns = Columns(owner, space.X);
        var cell = new Vector2(CellWidth(owner, space.X), space.Y);
        float height = 0, lineHeight = 0;
        int column = 0;
        for (int i = 0; i < children.Count; i++)
        {
            if (Child(children, i) is not { } child)
                continue;
            if (column == columns || column > 0 && TakesLine(child))
            {
                height += lineHeight + owner.Gap;
                (lineHeight, column) = (0, 0);
            }
            child.Measure(TakesLine(child) ? space : cell);
            lineHeight = MathF.Max(lineHeight, child.Wish.Y);
            column = TakesLine(child) ? columns : column + 1;
        }
        return (new(space.X, height + lineHeight), 0);
    }

    private static void ArrangeRow(Widget owner, Vector2 corner, Vector2 space)
    {
        var children = owner.Object.Children;
        var sum = Sum(owner);
        float free = space.X - sum.Width - owner.Gap * Math.Max(0, sum.Count - 1);
        // What does not fit shrinks, texts most of all.
        float missing = MathF.Max(0, sum.GrowLeast - free);
        float shrink = sum.Width > sum.Least ? MathF.Min(1, missing / (sum.Width - sum.Least)) : 0;
        free += shrink * (sum.Width - sum.Least);
        var (at, between) = sum.Grow > 0 ? (0, 0) : Spread(owner.Justify, free, sum.Count);
        for (int i = 0; i < children.Count; i++)
        {
            if (Child(children, i) is not { } child)
                continue;
            float width = child.Grow > 0 ? MathF.Max(0, free) * child.Grow / sum.Grow : child.Wish.X - shrink * (child.Wish.X - child.Least);
            var align = child.Height == Length.Fill ? Align.Stretch : Choose(child.Self, owner.Align, Align.Center);
            float height = align == Align.Stretch && (child.Height.IsAuto || child.Height == Length.Fill) ? space.Y : child.Wish.Y;
            child.Arrange(corner + new Vector2(at, Across(align, space.Y - height)), new(width, height));
            at += width + owner.Gap + between;
        }
    }

    private static void ArrangeColumn(Widget owner, Vector2 corner, Vector2 space)
    {
        var children = owner.Object.Children;
        var sum = Sum(owner);
        float free = space.Y - sum.Height - owner.Gap * Math.Max(0, sum.Count - 1);
        var (at, between) = sum.Grow > 0 ? (0, 0) : Spread(owner.Justify, free, sum.Count);
        for (int i = 0; i < children.Count; i++)
        {
            if (Child(children, i) is not { } child)
                continue;
            float height = child.Grow > 0 ? MathF.Max(0, free) * child.Grow / sum.Grow : child.Wish.Y;
            var align = child.Width == Length.Fill ? Align.Stretch : Choose(child.Self, owner.Align, Align.Stretch);
            float width = align == Align.Stretch && (child.Width.IsAuto || child.Width == Length.Fill)
                ? space.X
                : MathF.Max(MathF.Min(child.Wish.X, space.X), child.Least);
            child.Arrange(corner + new Vector2(Across(align, space.X - width), at), new(width, height));
            at += height + owner.Gap + between;
        }
    }

    private static void ArrangeGrid(Widget owner, Vector2 corner, Vector2 space)
    {
        var children = owner.Object.Children;
        int columns = Columns(owner, space.X);
        float width = CellWidth(owner, space.X), y = 0;
        for (int first = 0; first < children.Count;)
        {
            float height = 0;
            int next = first;
            for (int column = 0; next < children.Count && column < columns; next++)
            {
                if (Child(children, next) is not { } child)
                    continue;
                if (column > 0 && TakesLine(child))
                    break;
                height = MathF.Max(height, child.Wish.Y);
                column = TakesLine(child) ? columns : column + 1;
            }
            float x = 0;
            for (int i = first; i < next; i++)
            {
                if (Child(children, i) is not { } child)
                    continue;
                child.Arrange(corner + new Vector2(x, y), new(TakesLine(child) ? space.X : width, height));
                x += width + owner.Gap;
            }
            y += height + owner.Gap;
            first = next;
        }
    }

    /// <summary>What flows and can be seen.</summary>
    private static Widget? Child(IReadOnlyList<SceneObject> children, int index) =>
        children[index] is { ActiveSelf: true, Widget: { Flows: true } widget } ? widget : null;

    /// <summary>Widths and heights of those that keep their size, and what those that grow need at least.</summary>
    private static (int Count, float Grow, float Width, float Height, float Least, float GrowLeast) Sum(Widget owner)
    {
        var children = owner.Object.Children;
        var sum = (Count: 0, Grow: 0f, Width: 0f, Height: 0f, Least: 0f, GrowLeast: 0f);
        for (int i = 0; i < children.Count; i++)
        {
            if (Child(children, i) is not { } child)
                continue;
            sum.Count++;
            sum.Grow += child.Grow;
            if (child.Grow > 0)
                sum.GrowLeast += child.Least;
            else
                (sum.Width, sum.Height, sum.Least) = (sum.Width + child.Wish.X, sum.Height + child.Wish.Y, sum.Least + child.Least);
        }
        return sum;
    }

    /// <summary>In a grid: a heading, for example.</summary>
    public static bool TakesLine(Widget child) => child.Width == Length.Fill;

    public static int Columns(Widget owner, float width) => Math.Max(owner.Columns, (int)((width + owner.Gap) / (owner.ColumnWidth + owner.Gap)));

    public static float CellWidth(Widget owner, float width)
    {
        int columns = Columns(owner, width);
        return (width - owner.Gap * (columns - 1)) / columns;
    }

    private static (float Start, float Between) Spread(Justify justify, float free, int count) => justify switch
    {
        Justify.Center => (free / 2, 0),
        Justify.End => (free, 0),
        Justify.Between when count > 1 => (0, free / (count - 1)),
        Justify.Around when count > 0 => (free / count / 2, free / count),
        _ => (0, 0),
    };

    private static Align Choose(Align own, Align owners, Align otherwise) =>
        own != Align.Auto ? own : owners != Align.Auto ? owners : otherwise;

    private static float Across(Align align, float free) => align switch
    {
        Align.Start => 0,
        Align.End => free,
        _ => free / 2,
    };
}

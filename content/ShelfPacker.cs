namespace Festival.Content;

/// <summary>Places rectangles in rows from the top left, with a gap around each. Give it the tallest first and little room is lost.</summary>
internal sealed class ShelfPacker(int width, int gap)
{
    private int _x, _y, _rowHeight;

    public int Width { get; } = width;

    /// <summary>The height used so far, up to a multiple of four as textures like it.</summary>
    public int Height => (_y + _rowHeight + gap + 3) & ~3;

    public (int X, int Y) Place(int width, int height)
    {
        if (_x + width + 2 * gap > Width)
            (_x, _y, _rowHeight) = (0, _y + _rowHeight, 0);
        var place = (_x + gap, _y + gap);
        _x += width + gap;
        _rowHeight = Math.Max(_rowHeight, height + gap);
        return place;
    }
}

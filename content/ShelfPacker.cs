namespace Festival.Content;

/// <summary>Places rectangles in rows from the top left. Give it the tallest first and little room is lost.</summary>
internal sealed class ShelfPacker(int width, int gap)
{
    private readonly int _gap = gap;
    private int _x = gap, _y = gap, _rowHeight;

    public int Width { get; } = width;

    /// <summary>The height used so far, up to a multiple of four as textures like it.</summary>
    public int Height => (_y + _rowHeight + _gap + 3) & ~3;

    public (int X, int Y) Place(int width, int height)
    {
        if (_x + width + _gap > Width)
            (_x, _y, _rowHeight) = (gap, _y + _rowHeight + _gap, 0);
        var place = (_x, _y);
        _x += width + _gap;
        _rowHeight = Math.Max(_rowHeight, height);
        return place;
    }
}

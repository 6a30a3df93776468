using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>
/// Divides the interface into tiles and finds those that look different from the frame before. A tile's look is a number
/// made of all quads that reach into it, so nobody has to tell when a widget changes.
/// </summary>
internal sealed class InterfaceTiles
{
    private const int TileSize = 32;
    private const ulong Empty = 1;

    /// <summary>Shapes end softly, and clips are rounded to whole pixels.</summary>
    private const float SoftEdge = 1, Rounding = 0.01f;

    private readonly List<Part> _changed = [], _filled = [];
    private Tile[] _tiles = [];
    private Rect[] _quads = [];
    private Vector2 _size;
    private int _columns, _rows;

    /// <param name="FirstQuad">Surfaces hide all quads before this one.</param>
    public readonly record struct Part(Rect Area, int FirstQuad);

    private struct Tile
    {
        public ulong Look, DrawnLook;
        public int FirstQuad;
        public bool IsOpaque, IsWanted;
    }

    /// <summary>What has to be drawn anew, in pixels.</summary>
    public List<Part> Changed => _changed;

    /// <summary>Where there is anything at all.</summary>
    public List<Part> Filled => _filled;

    /// <summary>Holds all places where something can be seen through the interface, in pixels.</summary>
    public Rect Open { get; private set; }

    public void Follow(InterfaceList list, Material material, IReadOnlyList<RenderPass> passes, Vector2 size)
    {
        Clean(size, list.QuadCount);
        ulong common = LookOf(material);
        for (int i = 0, opaque = 0; i < list.Batches.Count; i++)
        {
            var batch = list.Batches[i];
            var clip = ToPixels(batch.Clip, list.Frame).Grow(SoftEdge);
            ulong ofBatch = Mix(Mix(common, LookOf(batch.Image, passes)), LookOf(batch.Font, passes));
            ofBatch = Mix(Mix(ofBatch, MemoryMarshal.CreateReadOnlySpan(ref clip, 1)), BitConverter.SingleToUInt32Bits(batch.Fade.Alpha));
            for (int quad = batch.FirstQuad; quad < batch.FirstQuad + batch.QuadCount; quad++)
            {
                var corners = list.Vertices.Slice(quad * 4, 4);
                _quads[quad] = ToPixels(BoundsOf(corners), list.Frame).Intersect(clip);
                ulong look = Mix(ofBatch, corners);
                Add(quad, look);
                if (opaque < list.Opaque.Count && list.Opaque[opaque].Quad == quad)
                    Cover(quad, look, ToPixels(list.Opaque[opaque++].Area, list.Frame));
            }
        }
        FindOpen();
        FindChanged();
    }

    public bool IsIn(int quad, Rect area) => _quads[quad].Overlaps(area);

    private void Clean(Vector2 size, int quads)
    {
        if (_size != size)
        {
            _size = size;
            (_columns, _rows) = ((int)MathF.Ceiling(size.X / TileSize), (int)MathF.Ceiling(size.Y / TileSize));
            _tiles = new Tile[_columns * _rows];
        }
        if (_quads.Length < quads)
            _quads = new Rect[(int)BitOperations.RoundUpToPowerOf2((uint)quads)];
        foreach (ref var tile in _tiles.AsSpan())
            (tile.Look, tile.FirstQuad, tile.IsOpaque) = (Empty, 0, false);
    }

    private Rect ToPixels(Rect area, Rect frame) => Rect.FromMinMax((area.Min - frame.Min) / frame.Size * _size, (area.Max - frame.Min) / frame.Size * _size);

    private static Rect BoundsOf(ReadOnlySpan<InterfaceVertex> corners)
    {
        var (a, b, c, d) = (corners[0].Position, corners[1].Position, corners[2].Position, corners[3].Position);
        return Rect.FromMinMax(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    private void Add(int quad, ulong look)
    {
        var area = _quads[quad];
        if (area.IsEmpty)
            return;
        int left = Math.Max(0, (int)(area.X / TileSize)), right = Math.Min(_columns - 1, (int)(area.Right / TileSize));
        int bottom = Math.Max(0, (int)(area.Y / TileSize)), top = Math.Min(_rows - 1, (int)(area.Top / TileSize));
        for (int y = bottom; y <= top; y++)
            for (int x = left; x <= right; x++)
            {
                ref var tile = ref _tiles[y * _columns + x];
                tile.Look = Mix(tile.Look, look);
            }
    }

    /// <summary>In tiles that lie wholly under an opaque surface, all that came before counts no more.</summary>
    private void Cover(int quad, ulong look, Rect area)
    {
        int left = (int)MathF.Ceiling((area.X - Rounding) / TileSize), bottom = (int)MathF.Ceiling((area.Y - Rounding) / TileSize);
        int right = EndOf(area.Right, _size.X, _columns), top = EndOf(area.Top, _size.Y, _rows);
        for (int y = Math.Max(0, bottom); y < top; y++)
            for (int x = Math.Max(0, left); x < right; x++)
                _tiles[y * _columns + x] = _tiles[y * _columns + x] with { Look = look, FirstQuad = quad, IsOpaque = true };

        // The last tile ends with the window.
        static int EndOf(float end, float size, int tiles) => end + Rounding >= size ? tiles : (int)((end + Rounding) / TileSize);
    }

    private void FindOpen()
    {
        int left = _columns, right = 0, bottom = _rows, top = 0;
        for (int y = 0; y < _rows; y++)
            for (int x = 0; x < _columns; x++)
                if (!_tiles[y * _columns + x].IsOpaque)
                    (left, right, bottom, top) = (Math.Min(left, x), Math.Max(right, x + 1), Math.Min(bottom, y), Math.Max(top, y + 1));
        Open = left < right ? AreaOf(left, bottom, right, top) : default;
    }

    private void FindChanged()
    {
        foreach (ref var tile in _tiles.AsSpan())
            (tile.IsWanted, tile.DrawnLook) = (tile.Look != tile.DrawnLook, tile.Look);
        Join(_changed);
        if (_changed.Count == 0)
            return;
        foreach (ref var tile in _tiles.AsSpan())
            tile.IsWanted = tile.Look != Empty;
        Join(_filled);
    }

    /// <summary>Makes few rectangles of all wanted tiles.</summary>
    private void Join(List<Part> parts)
    {
        parts.Clear();
        for (int y = 0; y < _rows; y++)
            for (int x = 0; x < _columns; x++)
            {
                int right = x, top = y, first = int.MaxValue;
                while (right < _columns && _tiles[y * _columns + right].IsWanted)
                    right++;
                if (right == x)
                    continue;
                for (; top < _rows && AreWanted(x, right, top); top++)
                    foreach (ref var tile in _tiles.AsSpan(top * _columns + x, right - x))
                        (tile.IsWanted, first) = (false, Math.Min(first, tile.FirstQuad));
                parts.Add(new(AreaOf(x, y, right, top), first));
            }
    }

    private bool AreWanted(int left, int right, int y)
    {
        foreach (ref readonly var tile in _tiles.AsSpan(y * _columns + left, right - left))
            if (!tile.IsWanted)
                return false;
        return true;
    }

    private Rect AreaOf(int left, int bottom, int right, int top) =>
        Rect.FromMinMax(new Vector2(left, bottom) * TileSize, Vector2.Min(new Vector2(right, top) * TileSize, _size));

    private static ulong LookOf(Material material)
    {
        ulong look = Empty;
        foreach (ref readonly var entry in material.Values.Entries)
            look = Mix(look, LookOf(entry.Texture, []));
        return look;
    }

    /// <summary>A picture that is filmed in this frame looks like no other.</summary>
    private static ulong LookOf(Texture? texture, IReadOnlyList<RenderPass> passes)
    {
        ulong look = (ulong)RuntimeHelpers.GetHashCode(texture);
        if (texture is RenderTexture)
            for (int i = 0; i < passes.Count; i++)
                if (passes[i].Target == texture)
                    return Mix(look, (ulong)System.Diagnostics.Stopwatch.GetTimestamp());
        return look;
    }

    private static ulong Mix<T>(ulong look, ReadOnlySpan<T> values) where T : unmanaged
    {
        foreach (ulong part in MemoryMarshal.Cast<T, ulong>(values))
            look = Mix(look, part);
        return look;
    }

    private static ulong Mix(ulong look, ulong part) => BitOperations.RotateLeft((look ^ part) * 0x9E3779B97F4A7C15, 29);
}

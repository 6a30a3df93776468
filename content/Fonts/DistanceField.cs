using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Festival.Content;

/// <summary>Exact distances of a picture's pixels to the edge of the shape in it. What is beyond reach counts as just that far.</summary>
internal sealed class DistanceField : IDisposable
{
    // Its square still fits a short, and twice that a ushort.
    private const int LongestReach = 181;

    private readonly int _width, _reach;
    private readonly Vector<byte>[] _outwards, _inwards;
    private readonly ushort[] _outwardSquares, _inwardSquares;

    /// <param name="width">Of the picture: one that <see cref="RoundUp"/> gives.</param>
    public DistanceField(ReadOnlySpan<byte> picture, int width, int reach)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(reach, LongestReach);
        (_width, _reach) = (width, reach);
        var pixels = MemoryMarshal.Cast<byte, Vector<byte>>(picture);
        _outwards = ArrayPool<Vector<byte>>.Shared.Rent(pixels.Length);
        _inwards = ArrayPool<Vector<byte>>.Shared.Rent(pixels.Length);
        Vector<byte> half = new(127), far = new((byte)reach);
        for (int i = 0; i < pixels.Length; i++)
        {
            var inside = Vector.GreaterThan(pixels[i], half);
            (_outwards[i], _inwards[i]) = (Vector.AndNot(far, inside), far & inside);
        }
        CountColumns(_outwards.AsSpan(0, pixels.Length), width / Vector<byte>.Count);
        CountColumns(_inwards.AsSpan(0, pixels.Length), width / Vector<byte>.Count);
        // Beyond the picture there is no shape.
        _inwardSquares = new ushort[reach + width + reach];
        _outwardSquares = new ushort[reach + width + reach];
        _outwardSquares.AsSpan().Fill((ushort)(reach * reach));
    }

    /// <summary>The next width that can be worked on in whole vectors.</summary>
    public static int RoundUp(int width) => (width + Vector<byte>.Count - 1) / Vector<byte>.Count * Vector<byte>.Count;

    /// <summary>The squared distances of one row, positive inside the shape and negative outside.</summary>
    public void ReadRow(int y, Span<short> squares)
    {
        Square(_outwards, y, _outwardSquares);
        Square(_inwards, y, _inwardSquares);
        for (int x = 0; x < _width; x += Vector<short>.Count)
            Vector.AsVectorInt16(Nearest(_inwardSquares, x) - Nearest(_outwardSquares, x)).CopyTo(squares[x..]);
    }

    public void Dispose()
    {
        ArrayPool<Vector<byte>>.Shared.Return(_outwards);
        ArrayPool<Vector<byte>>.Shared.Return(_inwards);
    }

    // Along the columns it is enough to count, down and up again.
    private static void CountColumns(Span<Vector<byte>> field, int width)
    {
        for (int i = width; i < field.Length; i++)
            field[i] = Vector.Min(field[i], field[i - width] + Vector<byte>.One);
        for (int i = field.Length - width - 1; i >= 0; i--)
            field[i] = Vector.Min(field[i], field[i + width] + Vector<byte>.One);
    }

    private void Square(Vector<byte>[] field, int y, ushort[] squares)
    {
        var row = MemoryMarshal.AsBytes(field.AsSpan()).Slice(y * _width, _width);
        for (int x = 0; x < row.Length; x++)
            squares[_reach + x] = (ushort)(row[x] * row[x]);
    }

    // The nearest edge lies in one of the columns around. Those farther off than the nearest so far have none.
    private Vector<ushort> Nearest(ushort[] squares, int x)
    {
        var nearest = new Vector<ushort>(squares, _reach + x);
        for (int away = 1; Vector.GreaterThanAny(nearest, new Vector<ushort>((ushort)(away * away))); away++)
        {
            var besides = Vector.Min(new Vector<ushort>(squares, _reach + x - away), new Vector<ushort>(squares, _reach + x + away));
            nearest = Vector.Min(nearest, besides + new Vector<ushort>((ushort)(away * away)));
        }
        return nearest;
    }
}

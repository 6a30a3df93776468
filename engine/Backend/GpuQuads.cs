/*
 * Streams the interface's vertices to the card and draws ranges of quads from them. Each Write
 * moves on to the next of three buffers, and Draw uses the one written last, so Write has to come
 * first. The vertex buffers grow when needed, while one fixed index buffer serves all three
 * arrays.
 */
using System.Numerics;
using Raylib_cs;

namespace Festival.Engine;

/// <summary>The card's buffers for the interface's quads. They take turns, and grow with what is drawn: a full list takes 12 MB.</summary>
internal sealed unsafe class GpuQuads : IDisposable
{
    private const int Buffers = 3;
    private const int FirstQuads = 2048;
    private const int Float = 0x1406;

    private readonly uint[] _arrays = new uint[Buffers];
    private readonly uint[] _vertices = new uint[Buffers];
    private readonly int[] _sizes = new int[Buffers];
    private readonly uint _indices;
    private int _turn;

    public GpuQuads()
    {
        ushort[] corners = new ushort[InterfaceList.MaxQuads * 6];
        ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
        // Two triangles for each four vertices: quad 1 gets 4, 5, 6, 4, 6, 7. With 16-bit indices
        // there is room for 16,384 quads at most.
        for (int i = 0; i < corners.Length; i++)
            corners[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        for (int i = 0; i < Buffers; i++)
        {
            _arrays[i] = Rlgl.LoadVertexArray();
            Resize(i, FirstQuads * 4);
            // Resize has left this array bound, so it records the index buffer, whether just
            // loaded or bound again.
            if (i == 0)
                fixed (ushort* first = corners)
                    _indices = Rlgl.LoadVertexBufferElement(first, corners.Length * sizeof(ushort), false);
            else
                Rlgl.EnableVertexBufferElement(_indices);
        }
        Rlgl.DisableVertexArray();
    }

    public void Write(ReadOnlySpan<InterfaceVertex> vertices)
    {
        // Leaves alone the buffers of the last two writes, which the card may still be reading.
        _turn = (_turn + 1) % Buffers;
        if (_sizes[_turn] < vertices.Length)
        {
            Rlgl.UnloadVertexBuffer(_vertices[_turn]);
            // Powers of two keep regrowth rare: 9000 vertices get room for 16,384.
            Resize(_turn, (int)BitOperations.RoundUpToPowerOf2((uint)vertices.Length));
            Rlgl.DisableVertexArray();
        }
        fixed (InterfaceVertex* first = vertices)
            Rlgl.UpdateVertexBuffer(_vertices[_turn], first, vertices.Length * sizeof(InterfaceVertex), 0);
    }

    public void Draw(int firstQuad, int count)
    {
        Rlgl.EnableVertexArray(_arrays[_turn]);
        Rlgl.DrawVertexArrayElements(firstQuad * 6, count * 6, null);
    }

    public void Dispose()
    {
        foreach (uint array in _arrays)
            Rlgl.UnloadVertexArray(array);
        foreach (uint buffer in _vertices)
            Rlgl.UnloadVertexBuffer(buffer);
        Rlgl.UnloadVertexBuffer(_indices);
    }

    private void Resize(int buffer, int vertices)
    {
        Rlgl.EnableVertexArray(_arrays[buffer]);
        _sizes[buffer] = vertices;
        _vertices[buffer] = Rlgl.LoadVertexBuffer(null, vertices * sizeof(InterfaceVertex), true);
        // A new buffer needs its attributes set again, but the array keeps its index buffer.
        for (uint part = 0; part < 4; part++)
        {
            Rlgl.SetVertexAttribute(part, 4, Float, false, sizeof(InterfaceVertex), (int)part * 16);
            Rlgl.EnableVertexAttribute(part);
        }
    }
}

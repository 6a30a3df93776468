using Raylib_cs;

namespace Festival.Engine;

/// <summary>The card's buffers for the interface's quads.</summary>
internal sealed unsafe class GpuQuads : IDisposable
{
    private const int Buffers = 3;
    private const int Float = 0x1406;

    private readonly uint[] _arrays = new uint[Buffers];
    private readonly uint[] _vertices = new uint[Buffers];
    private readonly uint _indices;
    private int _turn;

    public GpuQuads()
    {
        ushort[] corners = new ushort[InterfaceList.MaxQuads * 6];
        ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        for (int i = 0; i < Buffers; i++)
        {
            Rlgl.EnableVertexArray(_arrays[i] = Rlgl.LoadVertexArray());
            _vertices[i] = Rlgl.LoadVertexBuffer(null, InterfaceList.MaxQuads * 4 * sizeof(InterfaceVertex), true);
            for (uint part = 0; part < 4; part++)
            {
                Rlgl.SetVertexAttribute(part, 4, Float, false, sizeof(InterfaceVertex), (int)part * 16);
                Rlgl.EnableVertexAttribute(part);
            }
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
        _turn = (_turn + 1) % Buffers;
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
}

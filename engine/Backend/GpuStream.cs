using System.Numerics;
using Raylib_cs;

namespace Festival.Engine;

/// <summary>Matrices of instances on their way to the card. Three buffers take turns, so that writing never waits for a draw.</summary>
internal sealed unsafe class GpuStream : IDisposable
{
    private readonly uint[] _buffers = new uint[3];
    private readonly int[] _sizes = new int[3];
    private int _turn;

    public uint Write(ReadOnlySpan<Matrix4x4> values)
    {
        _turn = (_turn + 1) % _buffers.Length;
        ref uint buffer = ref _buffers[_turn];
        if (_sizes[_turn] < values.Length)
        {
            if (buffer != 0)
                Rlgl.UnloadVertexBuffer(buffer);
            _sizes[_turn] = (int)BitOperations.RoundUpToPowerOf2((uint)values.Length);
            buffer = Rlgl.LoadVertexBuffer(null, _sizes[_turn] * sizeof(Matrix4x4), true);
        }
        fixed (Matrix4x4* first = values)
            Rlgl.UpdateVertexBuffer(buffer, first, values.Length * sizeof(Matrix4x4), 0);
        return buffer;
    }

    public void Dispose()
    {
        foreach (uint buffer in _buffers)
            if (buffer != 0)
                Rlgl.UnloadVertexBuffer(buffer);
    }
}

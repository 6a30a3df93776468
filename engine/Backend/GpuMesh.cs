/*
 * Keeps one mesh on the graphics card: a vertex array that ties together packed corners and 16-bit
 * indices. The constructor uploads everything once, and afterwards only the handles, the index
 * count and HasWater are needed. Draw shows the mesh once; DrawInstanced shows it many times, with
 * 64 bytes per instance from a buffer that the caller owns. Dispose frees the mesh's own buffers,
 * not that one.
 */
using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Festival.Engine;

internal sealed unsafe class GpuMesh : IDisposable
{
    private const int Float = 0x1406;
    private const int SignedByte = 0x1400, UnsignedByte = 0x1401;
    private const uint InstanceAttribute = 4;
    /// <summary>As in Shaders/water.glsl.</summary>
    private const float WaterSway = -1.5f;

    private readonly uint _array, _vertices, _indices;
    private readonly int _indexCount;

    public GpuMesh(MeshData mesh)
    {
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        // The rented array may be longer than asked for and hold old data, so the upload goes by
        // the mesh's own length. It can go back to the pool at once, as the card has its copy.
        var corners = ArrayPool<Corner>.Shared.Rent(mesh.Vertices.Length);
        for (int i = 0; i < mesh.Vertices.Length; i++)
            corners[i] = new(mesh.Vertices[i]);
        fixed (Corner* first = corners)
            _vertices = Rlgl.LoadVertexBuffer(first, mesh.Vertices.Length * sizeof(Corner), false);
        ArrayPool<Corner>.Shared.Return(corners);
        // The offsets follow the field order of Corner and must change with it. The vertex buffer
        // has to be bound still, since each attribute remembers the buffer bound when it is set.
        SetAttribute(0, 3, Float, false, 0);
        SetAttribute(1, 2, Float, false, 12);
        SetAttribute(2, 3, SignedByte, true, 20);
        SetAttribute(3, 4, UnsignedByte, true, 24);
        fixed (ushort* indices = mesh.Indices)
            _indices = Rlgl.LoadVertexBufferElement(indices, mesh.Indices.Length * sizeof(ushort), false);
        // Only after the index buffer is loaded, because the vertex array records that binding
        // too.
        Rlgl.DisableVertexArray();
        _indexCount = mesh.Indices.Length;
        HasWater = Array.Exists(mesh.Vertices, static vertex => vertex.Extra.Y < WaterSway);
        mesh.Forget();
    }

    /// <summary>It never stands still, and the map's shader needs another part for it.</summary>
    public bool HasWater { get; }

    public void Draw()
    {
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArrayElements(0, _indexCount, null);
    }

    public void DrawInstanced(uint instances, int first, int count)
    {
        Rlgl.EnableVertexArray(_array);
        Rlgl.EnableVertexBuffer(instances);
        for (uint row = 0; row < 4; row++)
        {
            // Set again at each call, as buffer and first instance change. Each matrix fills four
            // attributes of 16 bytes: for first = 3, row 2 starts at 3 * 64 + 2 * 16 = 224.
            Rlgl.SetVertexAttribute(InstanceAttribute + row, 4, Float, false, 64, first * 64 + (int)row * 16);
            Rlgl.EnableVertexAttribute(InstanceAttribute + row);
            Rlgl.SetVertexAttributeDivisor(InstanceAttribute + row, 1);
        }
        Rlgl.DrawVertexArrayElementsInstanced(0, _indexCount, null, count);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_indices);
    }

    private static void SetAttribute(uint index, int size, int type, bool normalized, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, normalized, sizeof(Corner), offset);
        Rlgl.EnableVertexAttribute(index);
    }

    /// <summary>A map has half a million of them. Nobody sees that its normal is rounded.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Corner(in MeshVertex vertex)
    {
        private readonly Vector3 _position = vertex.Position;
        private readonly Vector2 _extra = vertex.Extra;
        private readonly sbyte _normalX = Round(vertex.Normal.X), _normalY = Round(vertex.Normal.Y), _normalZ = Round(vertex.Normal.Z), _unused;
        private readonly Color32 _color = vertex.Color;

        /// <summary>
        /// A part must lie within -1 and 1. 0.5 becomes 64, which the card reads as 64 / 127, about
        /// 0.504.
        /// </summary>
        private static sbyte Round(float part) => (sbyte)MathF.Round(part * sbyte.MaxValue);
    }
}

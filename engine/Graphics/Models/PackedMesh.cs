using System.IO.Compression;
using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// A mesh as it lies on the disk, about a tenth as large as in memory: equal corners once, places on a fine grid that all meshes share,
/// and each kind of byte in a row of its own, as the difference to the corner before, which deflates well.
/// </summary>
public sealed record PackedMesh(int VertexCount, int IndexCount, byte[] Bytes)
{
    /// <summary>Steps in a unit. A hair is thicker.</summary>
    private const float Grid = 4096;

    /// <summary>Directions keep half a degree.</summary>
    private const float NormalSteps = 127;

    private const int Axes = 3, PlaceBytes = 3, IndexBytes = 2;
    private const int RowsOfCorners = Axes * PlaceBytes + 3 + 4 + 4;

    private readonly record struct Corner(int X, int Y, int Z, uint Normal, uint Extra, Color32 Color);

    public static PackedMesh Pack(MeshData mesh)
    {
        var known = new Dictionary<Corner, int>();
        var corners = new List<Corner>();
        var indices = new int[mesh.Indices.Length];
        for (int i = 0; i < indices.Length; i++)
        {
            var corner = Round(mesh.Vertices[mesh.Indices[i]]);
            if (!known.TryGetValue(corner, out indices[i]))
            {
                known[corner] = indices[i] = corners.Count;
                corners.Add(corner);
            }
        }
        var rows = new MemoryStream();
        using (var deflated = new DeflateStream(rows, CompressionLevel.SmallestSize))
            deflated.Write(WriteRows(corners, indices));
        return new(corners.Count, indices.Length, rows.ToArray());
    }

    public (MeshVertex[] Vertices, ushort[] Indices) Unpack()
    {
        byte[] rows = new byte[VertexCount * RowsOfCorners + IndexCount * IndexBytes];
        using (var deflated = new DeflateStream(new MemoryStream(Bytes), CompressionMode.Decompress))
            deflated.ReadExactly(rows);

        var vertices = new MeshVertex[VertexCount];
        int count = VertexCount, x = 0, y = 0, z = 0;
        for (int i = 0; i < count; i++)
        {
            x += Difference(i);
            y += Difference(i + PlaceBytes * count);
            z += Difference(i + 2 * PlaceBytes * count);
            int at = i + Axes * PlaceBytes * count;
            vertices[i] = new()
            {
                Position = new Vector3(x, y, z) / Grid,
                Normal = Vector3.Normalize(new((sbyte)Next(), (sbyte)Next(), (sbyte)Next())),
                Extra = new(NextHalf(), NextHalf()),
                Color = new(Next(), Next(), Next(), Next()),
            };

            byte Next()
            {
                byte value = rows[at];
                at += count;
                return value;
            }

            float NextHalf() => (float)BitConverter.UInt16BitsToHalf((ushort)(Next() | Next() << 8));
        }
        return (vertices, ReadIndices(rows.AsSpan(count * RowsOfCorners)));

        // The sign lies in the lowest bit, so that small differences have small bytes.
        int Difference(int at)
        {
            int value = rows[at] | rows[at + count] << 8 | rows[at + 2 * count] << 16;
            return value >> 1 ^ -(value & 1);
        }
    }

    private static Corner Round(in MeshVertex vertex)
    {
        var place = Vector3.Round(vertex.Position * Grid);
        var normal = Vector3.Round(vertex.Normal * NormalSteps);
        return new((int)place.X, (int)place.Y, (int)place.Z,
            (uint)((byte)(sbyte)normal.X | (byte)(sbyte)normal.Y << 8 | (byte)(sbyte)normal.Z << 16),
            BitConverter.HalfToUInt16Bits((Half)vertex.Extra.X) | (uint)BitConverter.HalfToUInt16Bits((Half)vertex.Extra.Y) << 16, vertex.Color);
    }

    private static byte[] WriteRows(List<Corner> corners, int[] indices)
    {
        int count = corners.Count;
        byte[] rows = new byte[count * RowsOfCorners + indices.Length * IndexBytes];
        Corner before = default;
        for (int i = 0; i < count; i++)
        {
            int at = i;
            var corner = corners[i];
            Write(Difference(corner.X, before.X), PlaceBytes);
            Write(Difference(corner.Y, before.Y), PlaceBytes);
            Write(Difference(corner.Z, before.Z), PlaceBytes);
            Write(corner.Normal, 3);
            Write(corner.Extra, 4);
            Write((uint)(corner.Color.R | corner.Color.G << 8 | corner.Color.B << 16 | corner.Color.A << 24), 4);
            before = corner;

            void Write(uint value, int bytes)
            {
                for (; bytes > 0; bytes--, value >>= 8, at += count)
                    rows[at] = (byte)value;
            }
        }
        WriteIndices(indices, rows.AsSpan(count * RowsOfCorners));
        return rows;
    }

    private static uint Difference(int value, int before)
    {
        int difference = value - before;
        uint written = (uint)(difference << 1 ^ difference >> 31);
        return written >> 8 * PlaceBytes == 0 ? written : throw new ArgumentException("A mesh is too large to be packed.");
    }

    // Corners are in the order in which they are first used: each index says how far back from the next new one it lies.
    private static void WriteIndices(int[] indices, Span<byte> rows)
    {
        int next = 0;
        for (int i = 0; i < indices.Length; i++)
        {
            int back = next - indices[i];
            (rows[i], rows[i + indices.Length]) = ((byte)back, (byte)(back >> 8));
            if (back == 0)
                next++;
        }
    }

    private static ushort[] ReadIndices(ReadOnlySpan<byte> rows)
    {
        var indices = new ushort[rows.Length / IndexBytes];
        int next = 0;
        for (int i = 0; i < indices.Length; i++)
        {
            int back = rows[i] | rows[i + indices.Length] << 8;
            indices[i] = (ushort)(next - back);
            if (back == 0)
                next++;
        }
        return indices;
    }
}

using System.Numerics;

namespace Festival.Engine;

/// <summary>How built models and scenes lie on the disk.</summary>
public static class ModelFile
{
    public static byte[] Write(Model model)
    {
        var packer = new Packer();
        Write(packer, model);
        return packer.ToArray();
    }

    public static Model Read(string file) => ReadModel(new Unpacker(file));

    public static byte[] Write(SceneArt scene)
    {
        var packer = new Packer();
        packer.Write(scene.Name);
        Write(packer, scene.Fixed);
        packer.WriteList([.. scene.Pieces.Values], piece =>
        {
            packer.Write(piece.Name);
            packer.Write(piece.Region);
            packer.Write(piece.At);
            packer.WriteList(piece.Looks, look =>
            {
                packer.Write(look.FromLevel);
                packer.Write(look.Model != null);
                if (look.Model != null)
                    Write(packer, look.Model);
            });
        });
        return packer.ToArray();
    }

    public static SceneArt ReadScene(string file)
    {
        var data = new Unpacker(file);
        string name = data.ReadString();
        var ground = ReadModel(data);
        var pieces = data.ReadList(() => new ScenePiece(data.ReadString(), data.ReadString(), data.Read<Vector3>(),
            data.ReadList(() => new PieceLook(data.Read<int>(), data.Read<bool>() ? ReadModel(data) : null))));
        return new SceneArt(name, ground, pieces.ToDictionary(piece => piece.Name));
    }

    private static void Write(Packer packer, Model model)
    {
        packer.Write(model.Name);
        WriteMeshes(packer, model.Ground);
        WriteMeshes(packer, model.Things);
        packer.WriteList(model.Movers, mover =>
        {
            // A number fills the gap that a truth would leave behind it: the same model then always gives the same file.
            packer.Write((mover.Parent, mover.Frame, mover.Turn, mover.Seconds, mover.Rocks ? 1 : 0));
            WriteMeshes(packer, mover.Meshes);
        });
        packer.WriteList(model.Parts, part =>
        {
            packer.Write(part.Name);
            packer.Write(part.Parent);
            packer.Write(part.Frame);
            packer.Write(part.Lag);
            WriteMeshes(packer, part.Meshes);
            packer.WriteArray<Vector3>(part.Soles);
        });
        packer.WriteArray<Lamp>(model.Lamps);
        packer.WriteArray<LightBeam>(model.Beams);
        packer.WriteList(model.Spots, spot =>
        {
            packer.Write(spot.Name);
            packer.Write(spot.Place);
        });
        packer.Write((model.Walk.X, model.Walk.Z, model.Walk.Width, model.Walk.Height));
        packer.WriteArray<WalkCell>(model.Walk.Cells);
        packer.Write(model.Clip);
    }

    private static Model ReadModel(Unpacker data) => new()
    {
        Name = data.ReadString(),
        Ground = ReadMeshes(data),
        Things = ReadMeshes(data),
        Movers = data.ReadList(() =>
        {
            var (parent, frame, turn, seconds, rocks) = data.Read<(int, Matrix4x4, Vector3, float, int)>();
            return new Mover(parent, frame, turn, seconds, rocks != 0, ReadMeshes(data));
        }),
        Parts = data.ReadList(() => new ModelPart(data.ReadString(), data.Read<int>(), data.Read<Matrix4x4>(), data.Read<float>(),
            ReadMeshes(data), data.ReadArray<Vector3>())),
        Lamps = data.ReadArray<Lamp>(),
        Beams = data.ReadArray<LightBeam>(),
        Spots = data.ReadList(() => new ModelSpot(data.ReadString(), data.Read<Matrix4x4>())),
        Walk = ReadWalk(data),
        Clip = data.ReadString(),
    };

    private static void WriteMeshes(Packer packer, MeshData[] meshes) => packer.WriteList(meshes, mesh =>
    {
        packer.Write(mesh.Name);
        packer.Write(mesh.Bounds);
        var packed = PackedMesh.Pack(mesh);
        packer.Write(packed.VertexCount);
        packer.Write(packed.IndexCount);
        packer.WriteLater<byte>(packed.Bytes);
    });

    private static MeshData[] ReadMeshes(Unpacker data) => data.ReadList(() =>
    {
        var (name, bounds, vertices, indices, bytes) = (data.ReadString(), data.Read<Bounds>(), data.Read<int>(), data.Read<int>(), data.ReadLater<byte>());
        return new MeshData(name, vertices, bounds, () => new PackedMesh(vertices, indices, bytes.Fetch()).Unpack());
    });

    private static WalkMask ReadWalk(Unpacker data)
    {
        var (x, z, width, height) = data.Read<(int, int, int, int)>();
        return new(x, z, width, height, data.ReadArray<WalkCell>());
    }
}

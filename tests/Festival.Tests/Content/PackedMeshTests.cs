namespace Festival.Tests.Content;

public sealed class PackedMeshTests
{
    /// <summary>What a git checkout and a player's disk put up with.</summary>
    private const long LargestMap = 20_000_000;

    [Fact]
    public void A_mesh_comes_back_from_the_disk_as_it_was_with_equal_corners_once()
    {
        MeshVertex near = Corner(-1000.5f, 0.0625f, 3, -2), far = Corner(950.25f, -40, 7, 0.25f), other = far with { Color = new(1, 2, 3, 4) };
        var mesh = new MeshData("far and wide", [near, far, other, near, far], [0, 1, 2, 3, 2, 4, 0, 0, 1]);
        var (vertices, indices) = PackedMesh.Pack(mesh).Unpack();
        Assert.Equal([near, far, other], vertices);
        Assert.Equal([0, 1, 2, 0, 2, 1, 0, 0, 1], indices);

        static MeshVertex Corner(float x, float y, float z, float sway) => new()
        {
            Position = new(x, y, z), Normal = Vector3.UnitY, Extra = new(0.5f, sway), Color = new(200, 100, 50),
        };
    }

    [Fact]
    public void A_piece_that_was_merged_leaves_nothing_in_memory()
    {
        int fetched = 0;
        var piece = new MeshData("piece", 1, default, () => (new MeshVertex[++fetched], []));
        Assert.Single(MeshData.Merge("area", [(piece, Vector3.One)])[0].Vertices);
        Assert.Equal(2, piece.Vertices.Length);
    }

    [Fact]
    public void No_map_fills_the_disk() =>
        Assert.All(new DirectoryInfo(Path.Combine(ContentFolder.Find(), "world")).GetFiles("*.scene"), file => Assert.InRange(file.Length, 1, LargestMap));
}

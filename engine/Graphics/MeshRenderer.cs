namespace Festival.Engine;

/// <summary>Shows meshes where its object stands.</summary>
public sealed class MeshRenderer : Renderer, IMeshHolder
{
    private readonly List<MeshData> _meshes = [];

    public Material? Material;

    /// <summary>May be changed at any time.</summary>
    public List<MeshData> Meshes => _meshes;
    IReadOnlyList<MeshData> IMeshHolder.Meshes => _meshes;

    public override void Draw(RenderPass pass, in CameraView view)
    {
        if (Material == null)
            return;
        var world = Object.WorldMatrix;
        foreach (var mesh in _meshes)
            if (view.CanSee(mesh.Bounds.Transform(world)))
                pass.Draw(mesh, Material, world);
    }
}

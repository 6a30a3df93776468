namespace Festival.Engine;

/// <summary>Draws a map as one game sees it.</summary>
public sealed class SceneArtRenderer : Renderer
{
    private readonly Material _material = new(ShaderProgram.Load("map"));

    public SceneArtView? View;

    public override void Draw(RenderPass pass, in CameraView view)
    {
        if (View == null)
            return;
        Draw(View.Ground, pass, view);
        Draw(View.Things, pass, view);
    }

    private void Draw(List<MeshData> meshes, RenderPass pass, in CameraView view)
    {
        foreach (var mesh in meshes)
            if (view.CanSee(mesh.Bounds))
                pass.Draw(mesh, _material, System.Numerics.Matrix4x4.Identity);
    }
}

using System.Numerics;

namespace Festival.Engine;

/// <summary>Shows meshes where its object stands.</summary>
public sealed class MeshRenderer : Renderer, IMeshHolder
{
    private readonly List<MeshData> _meshes = [];

    public Material? Material;

    /// <summary>Beside the scale of its object, which clips may change: 0 is gone.</summary>
    public float Size = 1;

    /// <inheritdoc cref="FigureRenderer.Limelight"/>
    public float Limelight;

    /// <summary>Shows a model as it stands, with the material of the map unless it has another one.</summary>
    [ContentName("model")]
    public string Model
    {
        get;
        set
        {
            field = value;
            var model = Assets.Load<Model>(value) ?? throw new ArgumentException($"There is no model {value}.");
            Material ??= new(ShaderProgram.Load("map"));
            _meshes.Clear();
            _meshes.AddRange(model.Things);
        }
    } = "";

    /// <summary>May be changed at any time.</summary>
    public List<MeshData> Meshes => _meshes;
    IReadOnlyList<MeshData> IMeshHolder.Meshes => _meshes;

    public override void Draw(RenderPass pass, in CameraView view)
    {
        if (Material == null || Size <= 0)
            return;
        if (Limelight > 0)
            Material.Values.Set("limelight", Limelight * view.Camera.Light.LampShare);
        var world = Size == 1 ? Object.WorldMatrix : Matrix4x4.CreateScale(Size) * Object.WorldMatrix;
        foreach (var mesh in _meshes)
            if (view.CanSee(mesh.Bounds.Transform(world)))
                pass.Draw(mesh, Material, world);
    }
}

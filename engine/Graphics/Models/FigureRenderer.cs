namespace Festival.Engine;

/// <summary>Shows a figure and lets it move. Whoever owns it chooses the clips.</summary>
public sealed class FigureRenderer : Renderer
{
    private readonly Material _material = new(ShaderProgram.Load("map"));
    private Model? _model;

    public Model? Model
    {
        get => _model;
        set
        {
            _model = value;
            Pose = new(value?.Parts ?? []);
        }
    }

    public FigurePose Pose { get; private set; } = new([]);

    /// <summary>Keyboards and drums stand on the floor: whoever walks leaves them behind.</summary>
    public bool ShowsThings { get; set; } = true;

    public void Play(string clip, float fadeSeconds = 0.25f) =>
        Pose.Play(Assets.Load<Clip>(clip) ?? throw new ArgumentException($"There is no clip {clip}."), fadeSeconds);

    public override void Draw(RenderPass pass, in CameraView view)
    {
        var world = Object.WorldMatrix;
        if (_model == null || !view.CanSee(_model.Bounds.Transform(world)))
            return;
        if (ShowsThings)
            foreach (var mesh in _model.Things)
                pass.Draw(mesh, _material, world);
        for (int i = 0; i < _model.Parts.Length; i++)
            foreach (var mesh in _model.Parts[i].Meshes)
                pass.Draw(mesh, _material, Pose.Matrices[i] * world);
    }

    protected override void LateUpdate() => Pose.Advance(Time.Delta);
}

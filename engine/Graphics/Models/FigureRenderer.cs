using System.Numerics;

namespace Festival.Engine;

/// <summary>Shows a figure and lets it move. Whoever owns it chooses the clips.</summary>
public sealed class FigureRenderer : Renderer
{
    /// <summary>Things grow and shrink this fast, in a second.</summary>
    private const float ThingsSpeed = 6;

    private readonly Material _material = new(ShaderProgram.Load("map"));
    private readonly List<(SceneObject Place, int Part)> _slots = [];
    private Model? _model;
    private float _thingsSize = 1;

    public Model? Model
    {
        get => _model;
        set
        {
            _model = value;
            Pose = new(value?.Parts ?? []);
            _slots.Clear();
            _thingsSize = ShowsThings ? 1 : 0;
        }
    }

    public FigurePose Pose { get; private set; } = new([]);

    /// <summary>Keyboards and drums stand on the floor: whoever walks leaves them behind.</summary>
    public bool ShowsThings { get; set; } = true;

    /// <summary>Moves on while the game is paused.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>Darkens the figure, from 0 to 1.</summary>
    public float Shade { set => _material.Values.Set("tint", new Vector4(0, 0, 0, value)); }

    /// <summary>By night, how much of its own colours a figure keeps whatever lamps shine on it, from 0 to 1.</summary>
    public float Limelight { get; set; }

    public void Play(string clip, float fadeSeconds = 0.25f) =>
        Play(Assets.Load<Clip>(clip) ?? throw new ArgumentException($"There is no clip {clip}."), fadeSeconds);

    public void Play(Clip clip, float fadeSeconds, float speed = 1)
    {
        Pose.Play(clip, fadeSeconds);
        Pose.Speed = speed;
    }

    /// <summary>An object that follows one part: what is put into it hangs there. Without such a part it is the figure's own object.</summary>
    public SceneObject FindSlot(string part)
    {
        int index = _model?.FindPart(part) ?? -1;
        if (index < 0)
            return Object;
        foreach (var slot in _slots)
            if (slot.Part == index)
                return slot.Place;
        var place = new SceneObject(part, Object) { Layer = Object.Layer };
        _slots.Add((place, index));
        return place;
    }

    public override void Draw(RenderPass pass, in CameraView view)
    {
        var world = Object.WorldMatrix;
        if (_model == null || !view.CanSee(_model.Bounds.Transform(world)))
            return;
        _material.Values.Set("limelight", Limelight * view.Camera.Light.LampShare);
        if (_thingsSize > 0)
            foreach (var mesh in _model.Things)
                pass.Draw(mesh, _material, Matrix4x4.CreateScale(_thingsSize) * world);
        for (int i = 0; i < _model.Parts.Length; i++)
            foreach (var mesh in _model.Parts[i].Meshes)
                pass.Draw(mesh, _material, Pose.Matrices[i] * world);
    }

    protected override void LateUpdate()
    {
        float seconds = IsUnscaled ? Time.UnscaledDelta : Time.Delta;
        Pose.Advance(seconds);
        _thingsSize = Math.Clamp(_thingsSize + (ShowsThings ? 1 : -1) * ThingsSpeed * seconds, 0, 1);
        foreach (var (place, part) in _slots)
            if (Matrix4x4.Decompose(Pose.PlaceOf(part), out var scale, out var rotation, out var at))
                (place.LocalPosition, place.LocalRotation, place.LocalScale) = (at, rotation, scale);
    }
}

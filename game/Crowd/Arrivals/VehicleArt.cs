namespace Festival.Game.Crowd;

/// <summary>What one sees of a vehicle.</summary>
internal sealed class VehicleArt
{
    /// <summary>Models drive towards +x, objects look along +z.</summary>
    private static readonly Quaternion ModelTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.PI / 2);

    private readonly Particles _smoke;

    public VehicleArt(string address)
    {
        Address = address;
        var model = Assets.Load<Model>(address) ?? throw new ArgumentException($"There is no vehicle {address}.");
        var size = model.Bounds.Size;
        Size = new(size.Z, size.X);
        Object = new(address, App.Instance.Object) { Layer = SimManager.Layer };
        var body = new SceneObject("Body", Object) { Layer = SimManager.Layer, LocalRotation = ModelTurn };
        body.AddComponent<MeshRenderer>().Model = address;
        var exhaust = new SceneObject("FX_CarSmoke", Object) { Layer = SimManager.Layer, LocalPosition = new(0.4f, 0.3f, -size.X / 2) };
        _smoke = new()
        {
            Count = 8, Duration = 1, Loops = true, Life = 0.8f, PlaysOnEnable = false, Shape = ParticleShape.Soft, Colors = [Color32.Parse("#FFFFFF90")],
            SizeFrom = 0.12f, SizeTo = 0.5f, Speed = 0.6f, Gravity = -0.4f,
        };
        exhaust.AddComponent(_smoke);
    }

    public string Address { get; }
    public SceneObject Object { get; }

    /// <summary>Width and length.</summary>
    public Vector2 Size { get; }

    public void Place(Vector3 position, Vector3 forward)
    {
        Object.LocalPosition = position;
        if (forward != default)
            Object.LocalRotation = CrowdActor.LookAlong(forward);
    }

    public void SetSmoke(bool isOn)
    {
        if (isOn)
            _smoke.Play();
        else
            _smoke.Stop();
    }

    public void SetVisible(bool isVisible) => Object.SetActive(isVisible);
}

namespace Festival.Game.Crowd;

/// <summary>The helicopter itself: out of sight until its first flight, its rotor turning from then on.</summary>
public sealed class HelicopterArt : Component
{
    private const float RotorSpeed = 14, TurnPerSecond = 2.2f;

    private static readonly Vector2 Shadow = new(2.6f, 1.7f);

    private SceneObject _rotor = null!;
    private BlobRenderer _shadow = null!;
    private float? _yaw;

    protected override void Awake()
    {
        Object.AddComponent<MeshRenderer>().Model = "helicopter";
        _rotor = new("Rotor", Object) { Layer = Object.Layer, LocalPosition = new(0.3f, 2.62f, 0) };
        _rotor.AddComponent<MeshRenderer>().Model = "helicopterRotor";
        _shadow = Object.AddComponent<BlobRenderer>();
        Object.SetActive(false);
    }

    public void Fly(Vector3 place, Vector3 way)
    {
        Object.Position = place;
        if (way.X * way.X + way.Z * way.Z < 0.01f)
            return;
        float wanted = MathF.Atan2(-way.Z, way.X);
        float turn = MathF.IEEERemainder(wanted - (_yaw ?? wanted), MathF.Tau);
        _yaw = (_yaw ?? wanted) + Math.Clamp(turn, -TurnPerSecond * Time.Delta, TurnPerSecond * Time.Delta);
        // The nose goes down when it is fast.
        Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, _yaw.Value) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.12f);
    }

    protected override void Update()
    {
        _rotor.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, (float)(RotorSpeed * Time.ScaledTime % Math.Tau));
        var place = Object.Position;
        _shadow.Clear();
        _shadow.Add(place with { Y = 0 }, Shadow);
    }
}

namespace Festival.Game.Crowd;

/// <summary>A car or bus that brings visitors. It drives along given ways and keeps its distance. When it has left, the next one of its look is the same object.</summary>
public sealed class Vehicle
{
    private const float CrawlSpeed = 0.2f, Steering = 6, ArrivalDistance = 0.01f;

    private readonly VehicleArt _art;
    private List<Vector3>? _currentPath;
    private bool _isForward;
    private int _currentTargetPathIndex;
    private float _currentSpeed;
    private bool _isBrake;

    private Vehicle(string artAddress) => _art = new(artAddress);

    public static List<Vehicle> AllVehicleList => Session.Current.Get<Traffic>().Vehicles;

    public float Speed { get; set; }
    public float AccelerateSpeed { get; private set; }
    public float BrakeSpeed { get; private set; }
    public Vector3 Position { get; private set; }
    public Vector3 Forward { get; private set; }

    /// <summary>What one sees of it.</summary>
    public SceneObject Art => _art.Object;

    /// <summary>Width and length.</summary>
    public Vector2 ObbSize => _art.Size;

    /// <summary>Others have to look out for it.</summary>
    public bool NeedSetBarrier { get; set; }
    public bool IsMoving => _currentPath != null;

    public static Vehicle New(string artAddress, float speed, Vector3 position, Vector3 forward)
    {
        var traffic = Session.Current.Get<Traffic>();
        var vehicle = traffic.TakeParked(artAddress) ?? new Vehicle(artAddress);
        traffic.Vehicles.Add(vehicle);
        vehicle.Begin(speed, position, forward);
        return vehicle;
    }

    public static void DespawnAll()
    {
        for (int i = AllVehicleList.Count - 1; i >= 0; i--)
            AllVehicleList[i].Despawn();
    }

    public void Despawn()
    {
        var traffic = Session.Current.Get<Traffic>();
        _art.SetVisible(false);
        traffic.Vehicles.RemoveFast(this);
        traffic.Parked.Add(this);
    }

    /// <param name="isForward">Off: it backs out.</param>
    public void PathMove(List<Vector3> path, bool isForward)
    {
        if (path.Count == 0)
            return;
        (_currentPath, _isForward, _currentTargetPathIndex, _isBrake) = (path, isForward, 0, false);
        _art.SetSmoke(true);
    }

    /// <summary>Puts it somewhere on its way, from 0 to 1.</summary>
    public void SetPathPosition(float progress)
    {
        if (_currentPath is not { } path)
            return;
        int index = (int)((path.Count - 1) * progress);
        _currentTargetPathIndex = index;
        Position = path[index];
        if (path.Count > 1)
            Forward = Direction(path[Math.Max(0, index - 1)], path[Math.Max(1, index)]);
        _art.Place(Position, Forward);
    }

    /// <summary>Claims the road ahead, and brakes when somebody else has it.</summary>
    public void SetBarrier(VehicleBarrierManage road)
    {
        float safe = SimConfig.Instance.CrowdSpawnerEffect_CarSafeDistance;
        var ahead = new Vector2(Forward.X, Forward.Z);
        _isBrake = !road.SetBarrier(new(new Vector2(Position.X, Position.Z) + ahead * (safe / 2), new(ObbSize.X, ObbSize.Y + safe), MathF.Atan2(ahead.Y, ahead.X) - MathF.PI / 2, this));
    }

    public void Brake() => _isBrake = true;

    public void Tick(float seconds)
    {
        if (_currentPath is not { } path)
            return;
        _currentSpeed = _isBrake ? Approach(_currentSpeed, CrawlSpeed, seconds * BrakeSpeed) : Approach(_currentSpeed, Speed, seconds * AccelerateSpeed);
        float distance = seconds * _currentSpeed;
        while (distance > 0 && _currentTargetPathIndex < path.Count)
        {
            float toNext = Vector3.Distance(Position, path[_currentTargetPathIndex]);
            DriveTowards(path[_currentTargetPathIndex], Math.Min(distance, toNext), toNext, seconds);
            if (toNext > distance)
                break;
            distance -= toNext;
            _currentTargetPathIndex++;
        }
        if (Vector3.Distance(Position, path[^1]) < ArrivalDistance)
        {
            // It stands: the next way begins at a standstill.
            (_currentPath, _currentSpeed) = (null, 0);
            _art.SetSmoke(false);
        }
        _art.Place(Position, Forward);
    }

    public void ShowShadow(ActorShadowsManager shadows)
    {
        var (along, across) = (Vector3.Abs(Forward) * ObbSize.Y, new Vector3(MathF.Abs(Forward.Z), 0, MathF.Abs(Forward.X)) * ObbSize.X);
        shadows.Show(Position, new Vector2(along.X + across.X, along.Z + across.Z) * 0.62f);
    }

    /// <summary>The doors on the side where somebody waits for the passengers.</summary>
    public VehicleSpawnLocation RandomDoor(Vector3 side)
    {
        var right = new Vector3(-Forward.Z, 0, Forward.X);
        if (Vector3.Dot(side - Position, right) < 0)
            right = -right;
        float along = ObbSize.Y * (Session.Current.Random.Next(2) - 0.5f) * 0.55f;
        return new(Position + right * (ObbSize.X / 2 + 0.35f) + Forward * along, CrowdActor.LookAlong(right));
    }

    private void Begin(float speed, Vector3 position, Vector3 forward)
    {
        (Speed, Position, Forward) = (speed, position, forward);
        AccelerateSpeed = speed / SimConfig.Instance.CrowdSpawnerEffect_CarAccelerateTime;
        BrakeSpeed = speed / SimConfig.Instance.CrowdSpawnerEffect_CarBrakeTime;
        (_currentPath, _currentSpeed, _isBrake, NeedSetBarrier) = (null, 0, false, false);
        _art.Place(position, forward);
        _art.SetVisible(true);
    }

    private void DriveTowards(Vector3 target, float step, float distance, float seconds)
    {
        if (distance <= 0)
            return;
        var way = (target - Position) / distance;
        Position += way * step;
        float most = _currentSpeed / Speed * Steering * seconds;
        var heading = _isForward ? way : -way;
        float angle = MathF.Atan2(Forward.Z * heading.X - Forward.X * heading.Z, Vector3.Dot(Forward, heading));
        Forward = Vector3.Normalize(Vector3.Transform(Forward, Quaternion.CreateFromAxisAngle(Vector3.UnitY, Math.Clamp(angle, -most, most))));
    }

    private static Vector3 Direction(Vector3 from, Vector3 to) => from == to ? default : Vector3.Normalize(to - from);

    private static float Approach(float value, float target, float step) => value < target ? Math.Min(value + step, target) : Math.Max(value - step, target);

    private sealed class Traffic
    {
        public readonly List<Vehicle> Vehicles = [];

        /// <summary>Out of sight, waiting for their next turn.</summary>
        public readonly List<Vehicle> Parked = [];

        public Vehicle? TakeParked(string artAddress)
        {
            foreach (var vehicle in Parked)
            {
                if (vehicle._art.Address != artAddress)
                    continue;
                Parked.RemoveFast(vehicle);
                return vehicle;
            }
            return null;
        }
    }
}

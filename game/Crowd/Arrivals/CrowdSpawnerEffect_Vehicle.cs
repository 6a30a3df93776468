namespace Festival.Game.Crowd;

/// <summary>A car or bus drives in, lets everybody out and drives away again.</summary>
public sealed class CrowdSpawnerEffect_Vehicle(CrowdSpawner owner) : CrowdSpawnerEffect(owner)
{
    public enum State { Enter, Spawn, Parking, ExitParking, Exit, Done }

    private const float PathStep = 0.3f;

    private bool _needToParking;
    private double _spawnCountdown, _parkingCountdown;

    public Vehicle Vehicle { get; private set; } = null!;
    public State CurrentState { get; private set; }
    private static VehicleBarrierManage Road => App.Instance.VehicleBarrierManage;

    public override bool IsDone => CurrentState == State.Done;

    public override void Begin(int spawnCount)
    {
        base.Begin(spawnCount);
        CurrentState = State.Enter;
        _needToParking = Owner.VehicleType == VehicleType.Car && Owner.ParkingSplineContainer != null && !Owner.IsParkingOccupied;
        if (_needToParking)
            Owner.IsParkingOccupied = true;
        var path = Path(0);
        var forward = path.Count > 1 ? Vector3.Normalize(path[1] - path[0]) : Vector3.UnitX;
        Vehicle = Vehicle.New(Owner.DrawVehicleArt(), SimConfig.Instance.CrowdSpawnerEffect_CarSpeed, path[0], forward);
        Vehicle.PathMove(path, isForward: true);
        Vehicle.NeedSetBarrier = true;
    }

    public override void Tick(double deltaSimTime)
    {
        switch (CurrentState)
        {
            case State.Enter when !Vehicle.IsMoving:
                _spawnCountdown = 0;
                Vehicle.NeedSetBarrier = !_needToParking;
                CurrentState = State.Spawn;
                break;
            case State.Spawn:
                LetOut(deltaSimTime);
                break;
            case State.Parking when (_parkingCountdown -= deltaSimTime) <= 0 && Road.Claim(GroundToBackOut()):
                Vehicle.NeedSetBarrier = Vehicle.HasRightOfWay = true;
                Vehicle.PathMove(Path(1), isForward: false);
                CurrentState = State.ExitParking;
                break;
            case State.ExitParking when !Vehicle.IsMoving:
                Vehicle.HasRightOfWay = false;
                Owner.IsParkingOccupied = false;
                DriveAway(2);
                break;
            case State.Exit when !Vehicle.IsMoving:
                Vehicle.Despawn();
                CurrentState = State.Done;
                break;
        }
    }

    private void LetOut(double deltaSimTime)
    {
        _spawnCountdown -= deltaSimTime;
        if (_spawnCountdown > 0)
            return;
        var place = CrowdActors.Current.FindRoom(() => Vehicle.RandomDoor(Owner.Object.Position, _needToParking).Position);
        if (HasToWait(place, _spawnCountdown))
            return;
        var config = SimConfig.Instance;
        _spawnCountdown = DrawTime(config.CrowdSpawnerEffect_VehicleIntervalRange.Min, config.CrowdSpawnerEffect_VehicleIntervalRange.Max);
        SpawnOne(place, CrowdActor.LookAlong(place - Vehicle.Position), firstSteps: _needToParking ? Vehicle.WayOut(place) : null);
        if (SpawnCount > 0)
            return;
        if (!_needToParking)
        {
            DriveAway(1);
            return;
        }
        _parkingCountdown = DrawTime(config.CrowdSpawnerEffect_CarStayTimeRange.Min, config.CrowdSpawnerEffect_CarStayTimeRange.Max);
        CurrentState = State.Parking;
    }

    private void DriveAway(int spline)
    {
        Vehicle.PathMove(Path(spline), isForward: true);
        CurrentState = State.Exit;
    }

    /// <summary>All that the car sweeps on its way from the bay to the road.</summary>
    private VehicleBarrier GroundToBackOut()
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var point in Path(1))
            (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        var (middle, size) = ((min + max) / 2, max - min);
        return new(new(middle.X, middle.Z), new(size.X + Vehicle.ObbSize.Y, size.Z + Vehicle.ObbSize.X), 0, Vehicle);
    }

    private List<Vector3> Path(int spline) => Owner.PathOf(_needToParking, spline, PathStep);
}

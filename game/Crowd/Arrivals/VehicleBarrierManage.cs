namespace Festival.Game.Crowd;

/// <summary>The stretch of road that a vehicle needs in this frame.</summary>
/// <param name="Position">Its middle on the ground, as x and z.</param>
/// <param name="Size">Width and length.</param>
public readonly record struct VehicleBarrier(Vector2 Position, Vector2 Size, float RotationRadians, Vehicle Owner)
{
    public bool Overlaps(in VehicleBarrier other) => !IsBeside(other) && !other.IsBeside(this);

    /// <summary>Along one of its own sides there is a gap between the two.</summary>
    private bool IsBeside(in VehicleBarrier other)
    {
        var (sin, cos) = MathF.SinCos(RotationRadians);
        return IsApart(other, new(cos, sin), Size.X) || IsApart(other, new(-sin, cos), Size.Y);
    }

    private bool IsApart(in VehicleBarrier other, Vector2 axis, float size)
    {
        var (sin, cos) = MathF.SinCos(other.RotationRadians);
        float reach = size + MathF.Abs(Vector2.Dot(axis, new(cos, sin))) * other.Size.X + MathF.Abs(Vector2.Dot(axis, new(-sin, cos))) * other.Size.Y;
        return MathF.Abs(Vector2.Dot(axis, other.Position - Position)) * 2 > reach;
    }
}

/// <summary>What vehicles have to stop for in this frame.</summary>
public sealed class VehicleBarrierManage
{
    private const float StoppingDistance = 2;

    private readonly List<VehicleBarrier> _barrierList = new(200);
    private readonly List<Manoeuvre> _manoeuvres = [];

    public void ClearBarrier()
    {
        _barrierList.Clear();
        _manoeuvres.RemoveAll(static manoeuvre => !manoeuvre.Ground.Overlaps(manoeuvre.Ground.Owner.Body));
    }

    /// <summary>Lays a barrier. Of two that go the same way, the one behind has to brake.</summary>
    /// <returns>Whether the way is free for the new one.</returns>
    public bool SetBarrier(in VehicleBarrier barrier)
    {
        bool isFree = true;
        _barrierList.Add(barrier);
        for (int i = _barrierList.Count - 2; i >= 0; i--)
        {
            var other = _barrierList[i];
            if (Vector3.Dot(barrier.Owner.Forward, other.Owner.Forward) < 0 || !barrier.Overlaps(other))
                continue;
            var ahead = new Vector2(other.Owner.Forward.X, other.Owner.Forward.Z);
            if (Vector2.Dot(barrier.Position - other.Position, ahead) <= 0)
                isFree = false;
            else
                other.Owner.Brake();
        }
        return isFree;
    }

    /// <summary>Asks for ground that a car needs to itself, such as for backing out into the road. Nobody else drives onto it until the car has left it.</summary>
    /// <returns>Whether everybody who was there has left.</returns>
    public bool Claim(in VehicleBarrier ground)
    {
        var manoeuvre = Find(ground.Owner);
        if (manoeuvre == null)
            _manoeuvres.Add(manoeuvre = new(ground));
        manoeuvre.HasBegun = !IsInUse(ground);
        return manoeuvre.HasBegun;
    }

    internal void Forget(Vehicle owner)
    {
        if (Find(owner) is { } manoeuvre)
            _manoeuvres.Remove(manoeuvre);
    }

    /// <summary>It has to wait before ground that another one has claimed. Those who were on it already drive on, as long as they can.</summary>
    internal bool IsClosedFor(Vehicle vehicle)
    {
        // Its own turn comes before what others have only asked for.
        if (Find(vehicle) is { HasBegun: true })
            return false;
        var ahead = vehicle.Stretch(StoppingDistance);
        foreach (var manoeuvre in _manoeuvres)
            if (manoeuvre.Ground.Owner != vehicle && manoeuvre.Ground.Overlaps(ahead) && (manoeuvre.HasBegun || !manoeuvre.Ground.Overlaps(vehicle.Body)))
                return true;
        return false;
    }

    private Manoeuvre? Find(Vehicle owner)
    {
        foreach (var manoeuvre in _manoeuvres)
            if (manoeuvre.Ground.Owner == owner)
                return manoeuvre;
        return null;
    }

    private bool IsInUse(in VehicleBarrier ground)
    {
        foreach (var vehicle in Vehicle.AllVehicleList)
            if (vehicle != ground.Owner && vehicle.NeedSetBarrier && ground.Overlaps(vehicle.Reach))
                return true;
        foreach (var other in _manoeuvres)
            if (other.Ground.Owner != ground.Owner && other.HasBegun && ground.Overlaps(other.Ground))
                return true;
        return false;
    }

    private sealed class Manoeuvre(VehicleBarrier ground)
    {
        public readonly VehicleBarrier Ground = ground;
        public bool HasBegun;
    }
}

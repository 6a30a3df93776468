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
    private readonly List<VehicleBarrier> _barrierList = new(200);

    public void ClearBarrier() => _barrierList.Clear();

    /// <summary>Lays a barrier. Of two that go the same way, the one behind has to brake.</summary>
    /// <returns>Whether the way is free for the new one.</returns>
    public bool SetBarrier(in VehicleBarrier barrier)
    {
        _barrierList.Add(barrier);
        for (int i = _barrierList.Count - 2; i >= 0; i--)
        {
            var other = _barrierList[i];
            if (Vector3.Dot(barrier.Owner.Forward, other.Owner.Forward) < 0 || !barrier.Overlaps(other))
                continue;
            var ahead = new Vector2(other.Owner.Forward.X, other.Owner.Forward.Z);
            if (Vector2.Dot(barrier.Position - other.Position, ahead) <= 0)
                return false;
            other.Owner.Brake();
        }
        return true;
    }
}

namespace Festival.Game.Crowd;

/// <summary>The stretch of road that a vehicle needs in this frame.</summary>
/// <param name="Position">Its middle on the ground, as x and z.</param>
/// <param name="Size">Width and length.</param>
public readonly record struct VehicleBarrier(Vector2 Position, Vector2 Size, float RotationRadians, Vehicle Owner)
{
    public Vector2 Corner(int index)
    {
        var corner = new Vector2(index is 1 or 2 ? Size.X : -Size.X, index >= 2 ? Size.Y : -Size.Y) / 2;
        var (sin, cos) = MathF.SinCos(RotationRadians);
        return Position + new Vector2(corner.X * cos - corner.Y * sin, corner.X * sin + corner.Y * cos);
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
            if (Vector3.Dot(barrier.Owner.Forward, other.Owner.Forward) < 0 || !Intersect(barrier, other))
                continue;
            var ahead = new Vector2(other.Owner.Forward.X, other.Owner.Forward.Z);
            if (Vector2.Dot(barrier.Position - other.Position, ahead) <= 0)
                return false;
            other.Owner.Brake();
        }
        return true;
    }

    /// <summary>Some of their edges cross.</summary>
    private static bool Intersect(in VehicleBarrier a, in VehicleBarrier b)
    {
        for (int i = 0; i < 4; i++)
            for (int j = 0; j < 4; j++)
                if (Cross(a.Corner(i), a.Corner((i + 1) % 4), b.Corner(j), b.Corner((j + 1) % 4)))
                    return true;
        return false;
    }

    private static bool Cross(Vector2 p1, Vector2 p2, Vector2 q1, Vector2 q2) =>
        Side(q1, p1, p2) * Side(q2, p1, p2) < 0 && Side(p1, q1, q2) * Side(p2, q1, q2) < 0;

    private static int Side(Vector2 p, Vector2 a, Vector2 b) => MathF.Sign((b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X));
}

namespace Festival.Game.Crowd;

/// <summary>What vehicles have to stop for in this frame.</summary>
public sealed class VehicleBarrierManage
{
    public void ClearBarrier() { }
}

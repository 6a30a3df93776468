namespace Festival.Game.Sim;

/// <summary>What the open map remembers while it runs.</summary>
public sealed class SimLevelRecordState
{
    public double LastUpdateAppNow;
    public double OfflineTime;
}

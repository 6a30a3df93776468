namespace Festival.Game.Sim;

/// <summary>How far an area has been built. A running construction is nothing but these numbers, so it goes on while the game is closed.</summary>
public sealed class DevZoneRecordState
{
    public DevZoneState State;
    public int Level;

    /// <summary>A <see cref="SavedMoment"/>.</summary>
    public double StartUpgradeTime;

    /// <summary>Seconds that were taken off the running construction.</summary>
    public float AcceleratedUpgrade;
    public int BuildPageAdAcceleratedCount;

    public bool IsUpgrading => State is DevZoneState.Construction or DevZoneState.Upgrading;

    /// <summary>Seconds of the running construction.</summary>
    public float ElapsedTime => (float)(SavedMoment.Since(ref StartUpgradeTime) + AcceleratedUpgrade);
}

public sealed class FacilityRecordState
{
    public int Level;
}

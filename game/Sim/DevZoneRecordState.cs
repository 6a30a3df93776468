namespace Festival.Game.Sim;

/// <summary>How far an area of the open map has been built.</summary>
public sealed class DevZoneRecordState
{
    public DevZoneState State;
    public int Level;
}

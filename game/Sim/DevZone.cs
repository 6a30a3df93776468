namespace Festival.Game.Sim;

/// <summary>An area of the map that can be built and upgraded. Stages are areas too.</summary>
public sealed class DevZone : Component
{
    public int DevZoneId;

    public int Level => App.Instance.SimManager.FindDevZoneRecordState(DevZoneId)?.Level ?? 0;
}

namespace Festival.Game.Sim;

// The area and its facilities together.
public sealed partial class DevZone
{
    private int _totalSettlementAmount_Cache;

    public int TotalLevel_Cache { get; private set; }
    public int TotalMaxLevel_Cache { get; private set; }
    public int TotalCustomerFlow_Cache { get; private set; }
    public int TotalTip_Cache { get; private set; }
    public int TotalPowerGeneration_Cache { get; private set; }
    public int TotalElectricityConsumption_Cache { get; private set; }

    /// <summary>Visitors at once, without the hall's standing places.</summary>
    public int TotalCapacity_Cache { get; private set; }
    public float TotalCustomerEfficiency_Cache { get; private set; }

    public int GetUnbuffedTotalSettlementAmount() => _totalSettlementAmount_Cache;

    internal void OnUpdateTotalLevel(int oldValue, int newValue)
    {
        if (oldValue == newValue)
            return;
        TotalLevel_Cache += Change(oldValue, newValue);
        var map = SimManager.Instance;
        map.ChangeSimLevelScore(newValue - oldValue);
        if (map.IsLevelValid())
            App.Instance.ShowScheduleManager.CheckAnyScheduleSlotToAssign();
    }

    internal void OnUpdateTotalPowerGeneration(int oldValue, int newValue) => TotalPowerGeneration_Cache += Change(oldValue, newValue);
    internal void OnUpdateElectricityConsumption(int oldValue, int newValue) => TotalElectricityConsumption_Cache += Change(oldValue, newValue);
    internal void OnUpdateTotalCustomerFlow(int oldValue, int newValue) => TotalCustomerFlow_Cache += Change(oldValue, newValue);
    internal void OnUpdateTotalSettlementAmount(int oldValue, int newValue) => _totalSettlementAmount_Cache += Change(oldValue, newValue);
    internal void OnUpdateTotalTip(int oldValue, int newValue) => TotalTip_Cache += Change(oldValue, newValue);
    internal void OnUpdateTotalCapacity(int oldValue, int newValue) => TotalCapacity_Cache += Change(oldValue, newValue);
    internal void OnUpdateTotalCustomerEfficiency(float oldValue, float newValue) => TotalCustomerEfficiency_Cache += Change(oldValue, newValue);

    private T Change<T>(T oldValue, T newValue) where T : INumber<T>
    {
        if (oldValue != newValue)
            MergeMessageSystem<DevZoneDataChangeEvent>.Send(new(this));
        return newValue - oldValue;
    }
}

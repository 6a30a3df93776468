namespace Festival.Game.Sim;

// What the present level gives and uses. Totals are never counted anew: each change is reported as a difference.
public abstract partial class Upgradable
{
    /// <summary>Seconds of a visit, and how many of them the level saves.</summary>
    public float InteractionTime_Cache { get; private set; }
    public float ReduceInteractionTime_Cache { get; private set; }

    public int Cash_Cache { get; private set; }
    public int Tip_Cache { get; private set; }
    public int Customer_Cache { get; private set; }
    public int PowerGeneration_Cache { get; private set; }
    public int ElectricityConsumption_Cache { get; private set; }
    public int MaxStandCount_Cache { get; private set; }
    public int MaxCrowdCount_Cache { get; private set; }

    /// <summary>Visitors that one place serves in a sim hour.</summary>
    public float CustomerEfficiency_Cache { get; private set; }

    /// <summary>Visitors that all of its places together serve in a sim hour.</summary>
    public float Served_Cache { get; private set; }

    /// <summary>What a visit really takes: the levels only add to what is saved.</summary>
    protected float VisitSeconds => Math.Max(0, InteractionTime_Cache - ReduceInteractionTime_Cache);

    protected abstract bool CountsCustomerEfficiency { get; }

    protected void ApplyEffects()
    {
        if (ValuesOf(Level) is not { } level)
            return;
        var (area, map, buffs) = (Area, SimManager.Instance, level.BuffList);
        ReduceInteractionTime_Cache = BuffUtility.Find<BuffInfo_Time>(buffs)?.Value ?? 0;
        InteractionTime_Cache = BuffUtility.Find<BuffInfo_InteractionTime>(buffs)?.Value ?? 0;
        if (BuffUtility.Find<BuffInfo_Power>(buffs) is { } power)
        {
            int before = PowerGeneration_Cache;
            PowerGeneration_Cache = power.Value;
            area.OnUpdateTotalPowerGeneration(before, power.Value);
            map.OnUpdatePowerGeneration(before, power.Value);
        }
        SetElectricityConsumption(ConsumptionOf(level));
        if (BuffUtility.Find<BuffInfo_Customer>(buffs) is { } customer)
        {
            area.OnUpdateTotalCustomerFlow(Customer_Cache, customer.Value);
            Customer_Cache = customer.Value;
        }
        if (BuffUtility.Find<BuffInfo_Cash>(buffs) is { } cash)
        {
            area.OnUpdateTotalSettlementAmount(Cash_Cache, cash.Value);
            Cash_Cache = cash.Value;
        }
        if (BuffUtility.Find<BuffInfo_Tip>(buffs) is { } tip)
        {
            int before = Tip_Cache;
            Tip_Cache = tip.Value;
            area.OnUpdateTotalTip(before, tip.Value);
            map.OnUpdateTip(before, tip.Value);
        }
        if (CountsCustomerEfficiency && VisitSeconds > 0)
            CustomerEfficiency_Cache = (float)(SimManager.SecondsPerHour / (VisitSeconds * map.NormalSimTimeScale));
    }

    /// <summary>After the level's look has changed: places that it hides take nobody.</summary>
    protected void ApplyCapacity(bool countsVisitors = true)
    {
        if (ValuesOf(Level) is not { } level)
            return;
        if (BuffUtility.Find<BuffInfo_MaxStandCount>(level.BuffList) is { } places)
        {
            SimManager.Instance.OnUpdateMaxStandCount(MaxStandCount_Cache, places.Value);
            MaxStandCount_Cache = places.Value;
        }
        if (!countsVisitors)
            return;
        int before = MaxCrowdCount_Cache;
        MaxCrowdCount_Cache = BuffUtility.Find<BuffInfo_MaxCrowdCount>(level.BuffList)?.Value ?? InteractionPointList.Count(static point => point.IsThere);
        Area.OnUpdateTotalCapacity(before, MaxCrowdCount_Cache);
        float servedBefore = Served_Cache;
        Served_Cache = CustomerEfficiency_Cache * InteractionPointList.Count(static point => point.Type == InteractionPointType.Fixed && point.IsThere);
        Area.OnUpdateTotalCustomerEfficiency(servedBefore, Served_Cache);
    }

    protected void SetElectricityConsumption(int consumption)
    {
        int before = ElectricityConsumption_Cache;
        ElectricityConsumption_Cache = consumption;
        Area.OnUpdateElectricityConsumption(before, consumption);
        SimManager.Instance.OnUpdateElectricityConsumption(before, consumption);
    }
}

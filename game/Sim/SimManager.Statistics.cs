namespace Festival.Game.Sim;

// What a sim day is expected to bring, as the map stands now.
public sealed partial class SimManager
{
    private const float DataStatisticsTickInterval = 5;

    private readonly List<DevZone> _hasTradeDevZoneList = [];
    private readonly List<Facility> _hasTradeFacilityList = [];
    private float _dataStatisticsTickTimer;

    public long DayStageIncome { get; private set; }
    public long DayTradeIncome { get; private set; }
    public long DayTipIncome { get; private set; }
    public long DayTotalIncome { get; private set; }

    public int DayCustomerFlow { get; private set; }
    public int DayTicketEfficiency { get; private set; }
    public int DayStageCustomer { get; private set; }

    public int DayCustomerFlowMax => Math.Max(DayCustomerFlow, Math.Max(DayStageCustomer, DayTicketEfficiency));
    public float DayCustomerFlowStable => ShareOfMax(DayCustomerFlow);
    public float DayTicketEfficiencyStable => ShareOfMax(DayTicketEfficiency);
    public float DayStageCustomerStable => ShareOfMax(DayStageCustomer);

    /// <summary>The tips of an hour, bonuses included.</summary>
    public int TotalTip => App.Instance.BuffManager.AddAllProfit(_totalTip);

    public void UpdateDataStatistics()
    {
        UpdateDayCustomerFlow();
        UpdateDayTicketEfficiency();
        UpdateDayStageCustomer();
        // A stage lives on those who come.
        UpdateDayStageIncome();
        UpdateDayTradeIncome();
        UpdateDayTipIncome();
    }

    public long UpdateDayStageIncome()
    {
        long income = 0;
        foreach (var stage in AreasOf(DevZoneType.Stage))
            income += App.Instance.ShowScheduleManager.GetStageEstimatedIncomeInDaysByStageId(stage.DevZoneId);
        return DayStageIncome = ChangeIncome(DayStageIncome, income);
    }

    public long UpdateDayTradeIncome()
    {
        long income = 0;
        foreach (var area in _hasTradeDevZoneList)
            if (area.IsBuilt)
                income += TradeOfDay(area);
        foreach (var facility in _hasTradeFacilityList)
            if (facility.IsBuilt)
                income += TradeOfDay(facility);
        return DayTradeIncome = ChangeIncome(DayTradeIncome, income);
    }

    public long UpdateDayTipIncome() => DayTipIncome = ChangeIncome(DayTipIncome, (long)TotalTip * HoursPerDay);

    public int UpdateDayCustomerFlow()
    {
        float cycles = (float)(SecondsPerDay / (SimConfig.Instance.CrowdSpawnCycleTime * SecondsPerMinute));
        int flow = 0;
        foreach (var area in DevZoneList)
            flow += (int)(cycles * area.TotalCustomerFlow_Cache);
        return DayCustomerFlow = ChangeVisitors(DayCustomerFlow, flow);
    }

    public int UpdateDayTicketEfficiency()
    {
        int served = 0;
        foreach (var booth in FacilitiesOf(FacilityType.TicketBooth))
            served += (int)(booth.Served_Cache * HoursPerDay);
        return DayTicketEfficiency = ChangeVisitors(DayTicketEfficiency, served);
    }

    public int UpdateDayStageCustomer()
    {
        int guests = 0;
        foreach (var stage in AreasOf(DevZoneType.Stage))
            guests += TableManager.Tables.TbStageInfo.Get(stage.DevZoneId).MaxAudienceCapacity
                * App.Instance.ShowScheduleManager.GetStageCurrentAssignedMusicianCount(stage.DevZoneId);
        return DayStageCustomer = ChangeVisitors(DayStageCustomer, guests);
    }

    /// <summary>What a real day of play earns.</summary>
    public long GetRealTimeDayTotalIncome() => (long)Math.Round(NormalSimTimeScale * DayTotalIncome);

    /// <summary>What so many real minutes of play earn: many rewards are given in minutes.</summary>
    public int GetTotalProfitByRealTime(float minutes) =>
        (int)Math.Min(Math.Round(GetRealTimeDayTotalIncome() / (SecondsPerDay / SecondsPerMinute) * minutes), int.MaxValue);

    /// <summary>What an advert for extra cash pays.</summary>
    public int GetTotalProfitForExCash()
    {
        var table = TableManager.Tables.TbExCash;
        if (table.GetOrDefault(TargetLevelId) is not { } row)
        {
            Log.Error($" DistrictsManager GetTotalProfitForExCash, TbExCash ExcashInfo is null! level:{TargetLevelId} ");
            row = table.Get(1);
        }
        float income = DayTotalIncome;
        if (income <= 0)
            return 0;
        var band = row.ExcashInfo.FindLast(band => band.MinValue <= income) ?? new() { K1 = 9, K2 = -0.32f };
        return (int)Math.Min(Math.Round(Math.Min(AdParamConfig.Instance.ExCashMax, band.K1 * income * MathF.Pow(income, band.K2))), int.MaxValue);
    }

    private void LevelInit_DataStatistics()
    {
        _hasTradeDevZoneList.Clear();
        _hasTradeFacilityList.Clear();
        CollectTradeSettlement(_hasTradeDevZoneList, _hasTradeFacilityList);
        UpdateDataStatistics();
    }

    private void Tick_DataStatistics()
    {
        _dataStatisticsTickTimer += Time.Delta;
        if (_dataStatisticsTickTimer < DataStatisticsTickInterval)
            return;
        _dataStatisticsTickTimer = 0;
        UpdateDataStatistics();
    }

    private static long TradeOfDay(Upgradable place) => (long)(place.CustomerEfficiency_Cache * HoursPerDay * place.GetTotalSettlementAmount());

    private float ShareOfMax(int visitors) => DayCustomerFlowMax == 0 ? 0 : (float)visitors / DayCustomerFlowMax;

    private long ChangeIncome(long before, long after)
    {
        if (before == after)
            return after;
        DayTotalIncome += after - before;
        MergeMessageSystem<DataStatisticsChangeEvent>.Send(new());
        return after;
    }

    private static int ChangeVisitors(int before, int after)
    {
        if (before != after)
            MergeMessageSystem<DataStatisticsChangeEvent>.Send(new());
        return after;
    }
}

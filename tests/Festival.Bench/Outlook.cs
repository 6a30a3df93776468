using Festival.Game;
using Festival.Game.DataTables;
using Festival.Game.Sim;

namespace Festival.Bench;

/// <summary>What the festival as it stands is going to earn, reckoned as in the plan of its economy.</summary>
internal static class Outlook
{
    private const double MinutesOfDay = 24;

    private static SimManager Map => SimManager.Instance;
    private static double Visitors => Map.DayCustomerFlow / MinutesOfDay;

    public static long CashPerMinute => (long)(Trade() + Map.TotalTip + Shows() / MinutesOfDay);

    private static double Trade() =>
        Map.DevZoneList.Where(static area => area.IsBuilt).Sum(static area => Visitors * ShareOfVisitors(area.Info.Type) * area.GetTotalSettlementAmount());

    /// <summary>Everybody passes the gate and the shop; between two shows they look for something else.</summary>
    private static double ShareOfVisitors(DevZoneType area) => area switch
    {
        DevZoneType.Ticket or DevZoneType.Shop or DevZoneType.Food or DevZoneType.Beer or DevZoneType.Amusement => 1,
        DevZoneType.Camping => 2 / 3.0,
        DevZoneType.Photography => 1 / 3.0,
        _ => 0,
    };

    private static double Shows() =>
        App.Instance.StageManager.GetAllStageModels().Sum(static stage => (double)App.Instance.ShowScheduleManager.GetStageEstimatedIncomeInDaysByStageId(stage.Id));
}

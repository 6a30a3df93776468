using Festival.Game;
using Festival.Game.DataTables;
using Festival.Game.Shows;
using Festival.Game.Sim;

namespace Festival.Bench;

/// <summary>What the festival as it stands is going to earn, reckoned as in the plan of its economy.</summary>
internal static class Outlook
{
    private const double MinutesOfDay = 24, Patience = 4;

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

    private static double Shows()
    {
        var lineUps = App.Instance.StageManager.GetAllStageModels().Where(static stage => stage.IsBuilt)
            .SelectMany(static stage => stage.ScheduleList.Select((show, hour) => (stage, show, hour)).Where(static line => line.show.Schedule.Exists(static id => id > 0)))
            .ToList();
        double wait = Math.Min(Patience, MinutesOfDay / Math.Max(1, lineUps.Count));
        int waiting = (int)Math.Min(Map.MaxStandCountCache, Visitors * wait);
        return lineUps.Sum(line => (double)App.Instance.ShowScheduleManager.CalculateGroupIncome(
            line.stage, line.show, line.stage.Id, line.hour, SimManager.CountOfCalled(waiting, line.stage.stageInfo.MaxAudienceCapacity, 1)));
    }
}

using Festival.Game;
using Festival.Game.Presentation;
using Festival.Game.WorldTour;

namespace Festival.Testing;

// His concerts abroad.
public sealed partial class SeasonedPlayer
{
    private const int ConcertsAtOnce = 3;
    private const double SecondsToSeeTheTour = 4;

    private static WorldTourManager Tour => App.Instance.WorldTourManager;

    /// <summary>The board is full of concerts that nobody has gone to: no bus and no letter will call him.</summary>
    private static bool IsTourStuck => Tour.CheckIsActionFull && Tour.GetSearingDailyFreshCountLeft > 0
        && Tour.ShowActionModelList.TrueForAll(static concert => concert.CurrentState == WorldTourShowActionState.WaitingTrigger);

    /// <summary>Whoever is back brings the pay along; others leave, or everybody waits to move on.</summary>
    private void VisitAgency()
    {
        MeetTheBus();
        Tour.TakeLevelReward();
        if (!Tour.CheckHaveNextLevel || !Tour.CheckConditionIsEnough)
            SendBands();
        else if (Tour.WorldTourAgencyLevelUp())
        {
            // The next country has letters for him as soon as he sees it.
            ClearScreen();
            MeetTheBus();
            SendBands();
        }
        SingerUIUtility.CloseAllPageExceptMainPage();
    }

    /// <summary>To the longest concerts that they are famous enough for. When there is none, he looks again.</summary>
    private static void SendBands()
    {
        foreach (var concert in Tour.ShowActionModelList.OrderByDescending(static concert => concert.FameRequirement).ToList())
            if (Tour.ShowActionModelList.Count(static other => other.CurrentState == WorldTourShowActionState.Running) < ConcertsAtOnce)
                Send(concert);
        if (!IsTourStuck)
            return;
        Tour.FillShowAction(App.Instance.UIManager.GetPage(UIPageId.WorldTourPage)!.Object.GetComponentsInChildren<WorldTourUIArea>().Single(), isManual: true);
        SendBands();
    }

    private void MeetTheBus()
    {
        Tour.EnterWorldTourFunction();
        Watch(SecondsToSeeTheTour);
        foreach (var concert in Tour.ShowActionModelList.ToList())
            Tour.CompleteAction(concert, isDoubleReward: false);
    }

    /// <summary>The least famous who are famous enough together.</summary>
    private static void Send(ShowActionModel concert)
    {
        var idle = Musicians.GetMusicianCurrentHave().Where(static one => !one.IsOnTour).OrderBy(static one => one.Fame).Select(static one => one.Id).ToList();
        for (int first = 0; first + concert.MaxAssignCount <= idle.Count; first++)
            if (Tour.TriggerAction(concert, idle.GetRange(first, concert.MaxAssignCount)))
                return;
    }
}

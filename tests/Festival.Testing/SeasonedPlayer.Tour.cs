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

    /// <summary>Whoever is back brings the pay along; others leave for the longest concerts that they are famous enough for.</summary>
    private void VisitAgency()
    {
        MeetTheBus();
        Tour.TakeLevelReward();
        if (Tour.CheckHaveNextLevel && Tour.CheckConditionIsEnough)
            Tour.WorldTourAgencyLevelUp();
        else
            foreach (var concert in Tour.ShowActionModelList.OrderByDescending(static concert => concert.FameRequirement).ToList())
                if (Tour.ShowActionModelList.Count(static other => other.CurrentState == WorldTourShowActionState.Running) < ConcertsAtOnce)
                    Send(concert);
        SingerUIUtility.CloseAllPageExceptMainPage();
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

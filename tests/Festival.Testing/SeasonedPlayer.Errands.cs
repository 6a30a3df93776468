using Festival.Game;
using Festival.Game.DataTables;
using Festival.Game.Progression;
using Festival.Game.Shows;
using Festival.Game.TimedEvents;
using Festival.Game.WorldTour;

namespace Festival.Testing;

// What a festival offers besides itself. He takes everything that needs neither an advert nor a purchase.
public sealed partial class SeasonedPlayer
{
    private const int ConcertsAtOnce = 3;
    private const double SecondsToSeeTheTour = 4;

    private static ChapterTaskManager Chapters => App.Instance.ChapterTaskManager;
    private static WorldTourManager Tour => App.Instance.WorldTourManager;

    private void RunErrands()
    {
        Ledger.Collect("daily tasks", static () => Chapters.GetUIDisplayDailyTaskModels().ForEach(static task => Chapters.CompleteTask(task)));
        Ledger.Collect("presents", TakePresents);
        Ledger.Collect("wheel", SpinWheel);
        Ledger.Collect("chart", TakeChartRewards);
        Ledger.Collect("orders", SendEncores);
        Draw();
        Practise();
        if (Tour.IsBaseFunctionValid && Tour.MainPageEntryAttentionEnable)
            Ledger.Collect("tour", VisitAgency);
    }

    private void TakeQuestRewards() => Ledger.Collect("quests", static () =>
    {
        foreach (var quest in Chapters.GetDisplayBranchQuest().Append(Chapters.GetDisplayMainQuest()).OfType<ChapterQuestModel>().ToList())
            Chapters.CompleteQuest(quest.QuestId);
        foreach (var job in App.Instance.QuestManager.GetAllQuestModel().ToList())
            App.Instance.QuestManager.CompleteQuest(job.QuestId);
        foreach (var map in App.Instance.GameLevelManager.GetGameLevelMapModeList().Where(static map => map.IsTaskCanTaskReward).ToList())
            App.Instance.GameLevelManager.AcquireTaskReward(map.MapId, Here);
    });

    private static void TakePresents()
    {
        var (signIn, online) = (App.Instance.SevenDaySignInManager, App.Instance.OnlineDurationManager);
        if (signIn.IsBaseFunctionValid)
        {
            SevenDaySignInManager.Days.ForEach(day => signIn.SetSignInRewardGot(day, SignInRewardType.Free));
            signIn.TakeLoopReward();
        }
        if (online.IsBaseFunctionValid)
            OnlineDurationManager.FreeRows.ForEach(present => online.Take(present));
    }

    private static void SpinWheel()
    {
        var wheel = App.Instance.TurntableManager;
        if (!wheel.IsBaseFunctionValid)
            return;
        wheel.GetUIDisplayTaskModels().ForEach(task => wheel.CompleteTask(task));
        while (wheel.Spin(1, isDiamond: false) is { } spin)
            RewardManager.Show(spin.Rewards, from: null);
        TableManager.Tables.TbTurntableTaskProcessReward.DataList.ForEach(present => wheel.Take(present));
        TableManager.Tables.TbTurntableProcessReward.DataList.ForEach(present => wheel.Take(present));
    }

    private static void TakeChartRewards()
    {
        var chart = App.Instance.RankManager;
        chart.TakeRankReward();
        while (chart.GetCurrentPhaseDataInfo() is { } phase && chart.IsCanTaskReward())
        {
            chart.RankPhaseTakeReward();
            if (chart.GetCurrentPhaseDataInfo() == phase)
                break;
        }
    }

    private static void SendEncores()
    {
        if (!Orders.IsBaseFunctionValid)
            return;
        foreach (var stage in App.Instance.StageManager.GetAllStageModels())
            foreach (var (kind, held) in (ReadOnlySpan<(DvType, int)>)[(DvType.NormalDv, stage.NormalDvStorageCount), (DvType.AdvancedDv, stage.AdvancedDvStorageCount)])
                if (held > 0)
                    App.Instance.StageManager.StageDVStorageToOrderStorage(stage.Id, kind);
        while (Orders.TryGetFirstDeliverableSlot(out var client) && Orders.DeliverOrderOnSlot(client.SlotId))
        {
        }
    }

    private static ReliveOrderManager Orders => App.Instance.ReliveOrderManager;

    /// <summary>Whoever is back brings the pay along; others leave for the longest concerts that they are famous enough for.</summary>
    private void VisitAgency()
    {
        Tour.EnterWorldTourFunction();
        Watch(SecondsToSeeTheTour);
        foreach (var concert in Tour.ShowActionModelList.ToList())
            Tour.CompleteAction(concert, isDoubleReward: false);
        Tour.TakeLevelReward();
        if (Tour.CheckHaveNextLevel && Tour.CheckConditionIsEnough)
            Tour.WorldTourAgencyLevelUp();
        else
            foreach (var concert in Tour.ShowActionModelList.OrderByDescending(static concert => concert.FameRequirement).ToList())
                if (Tour.ShowActionModelList.Count(static other => other.CurrentState == WorldTourShowActionState.Running) < ConcertsAtOnce)
                    Send(concert);
        SingerUIUtility.CloseAllPageExceptMainPage();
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

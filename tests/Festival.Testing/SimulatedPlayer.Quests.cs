using Festival.Game;
using Festival.Game.DataTables;
using Festival.Game.Presentation;
using Festival.Game.Progression;
using Festival.Game.Sim;

namespace Festival.Testing;

// What is on Juniper's list he does sooner, and he takes what it pays.
public sealed partial class SimulatedPlayer
{
    /// <summary>What a quest asks for is worth as much as something that pays off in half the time.</summary>
    private const double QuestFactor = 0.5;
    private const int MostTaps = 20;

    private static ChapterTaskManager Chapters => App.Instance.ChapterTaskManager;

    private static bool IsWanted(Upgradable offer) => Chapters.GetDisplayBranchQuest().Append(Chapters.GetDisplayMainQuest()).Any(quest =>
        quest is { CurrPhase: ChapterQuestPhase.InProgress } && quest.Info.DevZoneId == AreaOf(offer).DevZoneId && quest.Purpose switch
        {
            ChapterTaskPurpose.BuildArea or ChapterTaskPurpose.UpgradeArea => offer is DevZone,
            ChapterTaskPurpose.UpgradeFacilityInArea => offer is Facility facility && facility.Info.Type == quest.Info.FacilityType,
            ChapterTaskPurpose.UpgradeAreaLevel => true,
            _ => false,
        });

    private void TakeRewards()
    {
        if (!Chapters.HasMainTaskHaveRedPoint)
            return;
        var pages = App.Instance.UIManager;
        // The first guide leaves him before the open list.
        if (SingerUIUtility.IsStayInMainPage)
            game.Tap("MainPage/QuestEntryUI/BtnEntry");
        game.Run(1);
        for (int i = 0; i < MostTaps && !SingerUIUtility.IsStayInMainPage; i++)
        {
            if (pages.IsThisPageTopmost(UIPageId.ChapterDetailPage))
                game.Tap("ChapterDetailPage/btnGoto");
            else if (pages.IsThisPageTopmost(UIPageId.ChapterTaskPage) && FindReward() is { } reward)
            {
                Rewards.Add($"{Now}: {reward.Model!.QuestId}");
                game.Tap(reward.BtnComplete.Bounds.Center);
            }
            else
                game.Back();
            game.Run(2);
        }
    }

    private static ChapterTaskItem? FindReward() => App.Instance.UIManager.GetPage(UIPageId.ChapterTaskPage)!.Object
        .GetComponentsInChildren<ChapterTaskItem>().Find(static item => item.BtnComplete.Visible);
}

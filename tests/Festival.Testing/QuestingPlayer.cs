using Festival.Engine;
using Festival.Game;
using Festival.Game.MainScreen;
using Festival.Game.Presentation;
using Festival.Game.Progression;

namespace Festival.Testing;

/// <summary>A player who looks at his list of quests when a number on it says that something waits there.</summary>
public sealed class QuestingPlayer(GameHost game)
{
    private const double SecondsToRead = 0.8;

    private static ChapterTaskManager Chapters => App.Instance.ChapterTaskManager;
    private static UIManager Pages => App.Instance.UIManager;

    /// <summary>Takes every reward of the chapter, and goes on to the next one if it was the last.</summary>
    public void TakeRewards()
    {
        // The first guide leaves him there.
        if (!Pages.IsPageOpen(UIPageId.ChapterTaskPage))
        {
            if (!Chapters.HasMainTaskHaveRedPoint)
                return;
            game.Tap("MainPage/QuestEntryUI/BtnEntry");
        }
        game.Run(SecondsToRead);
        while (FindReward() is { } reward)
        {
            game.Tap(reward.Bounds.Center);
            game.Run(SecondsToRead);
            if (Pages.IsPageOpen(UIPageId.QuestAdsRewardPage))
                Leave("QuestAdsRewardPage/BtnCancel");
            // The card of the next chapter comes a moment later.
            if (!Pages.IsPageOpen(UIPageId.ChapterTaskPage) && game.RunUntil(static () => Pages.IsPageOpen(UIPageId.ChapterDetailPage), 2))
            {
                game.Run(SecondsToRead);
                game.Tap("ChapterDetailPage/btnGoto");
                game.RunUntil(static () => Pages.IsPageOpen(UIPageId.ChapterTaskPage), 5);
                game.Run(SecondsToRead);
            }
        }
        Leave("ChapterTaskPage/BtnClose");
    }

    private static Button? FindReward() => Pages.GetPage(UIPageId.ChapterTaskPage)?.Object.GetComponentsInChildren<ChapterTaskItem>()
        .Find(static item => item.BtnComplete.Visible)?.BtnComplete;

    private void Leave(string button)
    {
        game.Tap(button);
        game.Run(SecondsToRead);
    }
}

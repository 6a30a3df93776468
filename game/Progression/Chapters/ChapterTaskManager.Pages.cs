using System.Collections;

namespace Festival.Game.Progression;

// The ways to the pages of the chapters, and from there to where the work is.
public sealed partial class ChapterTaskManager
{
    /// <summary>The last reward leaves first.</summary>
    private const float CardDelay = 0.3f;

    private static UIManager Pages => App.Instance.UIManager;

    /// <summary>To the list of quests; to the card of a new chapter if one is due.</summary>
    public void EnterChapterTaskPage()
    {
        if (!CheckNeedStartNewChapter())
            Pages.TryOpenPage(UIPageId.ChapterTaskPage);
    }

    public void ExitChapterTaskPage() => Pages.TryClosePage(UIPageId.ChapterTaskPage);
    public void ExitChapterDetailPage() => Pages.TryClosePage(UIPageId.ChapterDetailPage);

    /// <summary>The go button of a quest.</summary>
    /// <returns>False when the player can't get there yet, and has been told why.</returns>
    public bool RedirectUIByQuest(int questId)
    {
        if (_quests.Find(quest => quest.QuestId == questId) is not { } quest)
            return false;
        int mapId = GetCurChapterData()!.MapId;
        if (quest.Goal.IsBoundToMap && mapId != CurrGameLevelId)
        {
            GameMessageManager.AddHintToast(new(Description: UiUtility.GetText("Chapter_Task_Tips", mapId)));
            return false;
        }
        bool isOpen = QuestRoute.IsOpen(quest.Goal);
        if (isOpen)
            ExitChapterTaskPage();
        QuestRoute.Go(quest.Goal);
        return isOpen;
    }

    /// <summary>Whether a daily task has a go button.</summary>
    public static bool IsTaskCanRedirect(ChapterDialyTaskModel task) => QuestRoute.CanGo(Deeds.Of(task.Purpose));

    /// <summary>The go button of a daily task.</summary>
    public void RedirectUIByTask(ChapterDialyTaskModel task)
    {
        if (!IsTaskCanRedirect(task))
            return;
        if (QuestRoute.IsOpen(Deeds.Of(task.Purpose)))
            ExitChapterTaskPage();
        QuestRoute.Go(Deeds.Of(task.Purpose));
    }

    private void EnterChapterDetailPage()
    {
        if (GetCurChapterData() is not { } chapter)
            return;
        ExitChapterTaskPage();
        if (chapter.IfTriggerGuide == true)
            MessageSystem.Send(new NewChapterGuide(CurrGameLevelId, chapter.Id));
        else
            App.Instance.StartRoutine(ShowCard(chapter));
    }

    /// <summary>As soon as nothing else wants the player's attention: the last claim may have brought an offer, or a guide.</summary>
    private IEnumerator ShowCard(ChapterData chapter)
    {
        yield return new WaitForRealSeconds(CardDelay);
        while (!SingerUIUtility.IsFreeForNews)
        {
            // Who has seen the new list already, or has left the map, needs no card.
            if (Pages.IsPageOpen(UIPageId.ChapterTaskPage) || GetCurChapterData() != chapter)
                yield break;
            yield return null;
        }
        if (GetCurChapterData() == chapter)
            Pages.TryOpenPage(UIPageId.ChapterDetailPage);
    }
}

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
    public void RedirectUIByQuest(int questId)
    {
        if (_quests.Find(quest => quest.QuestId == questId) is not { } quest)
            return;
        int mapId = GetCurChapterData()!.MapId;
        if (quest.Goal.IsBoundToMap && mapId != CurrGameLevelId)
        {
            GameMessageManager.AddHintToast(new(Description: UiUtility.GetText("Chapter_Task_Tips", mapId)));
            return;
        }
        ExitChapterTaskPage();
        QuestRoute.Go(quest.Goal);
    }

    /// <summary>Whether a daily task has a go button.</summary>
    public static bool IsTaskCanRedirect(ChapterDialyTaskModel task) => RouteOf(task.Purpose) != null;

    public void RedirectUIByTask(ChapterDialyTaskModel task)
    {
        if (RouteOf(task.Purpose) is not { } go)
            return;
        ExitChapterTaskPage();
        go();
    }

    private static Action? RouteOf(ChapterDailyTaskPurpose purpose) => purpose switch
    {
        ChapterDailyTaskPurpose.OpenGachaBox or ChapterDailyTaskPurpose.GainMusician => QuestRoute.ToDraws,
        ChapterDailyTaskPurpose.PurchaseCount => QuestRoute.ToShop,
        ChapterDailyTaskPurpose.UpgradeFacility => QuestRoute.ToAnyUpgrade,
        ChapterDailyTaskPurpose.FinishWorldTour => QuestRoute.ToWorldTour,
        ChapterDailyTaskPurpose.MusicianLevelUp => QuestRoute.ToMusicians,
        ChapterDailyTaskPurpose.OrderFinishedCount => QuestRoute.ToOrders,
        ChapterDailyTaskPurpose.MainQuestFinishCount => App.Instance.QuestManager.EnterQuestUI,
        ChapterDailyTaskPurpose.JoinTheVocalAction => QuestRoute.ToTalentShow,
        _ => null,
    };

    private void EnterChapterDetailPage()
    {
        if (GetCurChapterData() is not { } chapter)
            return;
        ExitChapterTaskPage();
        if (chapter.IfTriggerGuide == true)
            MessageSystem.Send(new NewChapterGuide(CurrGameLevelId, chapter.Id));
        else
            Tween.Delay(CardDelay, static () => Pages.TryOpenPage(UIPageId.ChapterDetailPage), unscaled: true);
    }
}

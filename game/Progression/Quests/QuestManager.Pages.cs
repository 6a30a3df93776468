namespace Festival.Game.Progression;

public sealed partial class QuestManager
{
    private static UIManager Pages => App.Instance.UIManager;

    void IFeature.Enter() => EnterQuestUI();

    public void EnterQuestUI() => Pages.TryOpenPage(UIPageId.QuestPage);
    public void ExitQuestUI() => Pages.TryClosePage(UIPageId.QuestPage);

    /// <summary>The go button of a quest.</summary>
    public void RedirectUIByQuest(int questId)
    {
        if (_quests.Find(quest => quest.QuestId == questId) is not { } quest)
            return;
        bool isOpen = QuestRoute.IsOpen(quest.Goal);
        if (isOpen)
            ExitQuestUI();
        QuestRoute.Go(quest.Goal);
        if (isOpen && quest.Info.IfTriggerWeakGuide == true)
            App.Instance.WeakGuideManager.CheckAndStartWeakGuide(quest.Goal);
    }
}

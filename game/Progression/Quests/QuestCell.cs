namespace Festival.Game.Progression;

/// <summary>An odd job under its magnet.</summary>
public sealed class QuestCell : TaskItem
{
    private SideQuestModel _quest = null!;

    private static QuestManager Quests => App.Instance.QuestManager;

    public void SetData(SideQuestModel quest)
    {
        _quest = quest;
        Show(quest.Reward, quest.GetQuestDescStr(), quest.FinalProgress, quest.GetProcessDesc());
        ShowState(quest.CurrPhase == QuestPhase.Complete, quest.CurrPhase == QuestPhase.InProgress, isDone: false);
    }

    protected override void Claim() => Quests.CompleteQuest(_quest.QuestId, BtnComplete.Object);
    protected override void GoThere() => Quests.RedirectUIByQuest(_quest.QuestId);
}

namespace Festival.Game.MainScreen;

/// <summary>To Juniper's list of quests; a number says how many rewards wait there.</summary>
public sealed class QuestEntryUI : FunctionEntryUI
{
    public SceneObject NumRedPoint = null!;
    public Text TextNum = null!;
    public Sequence AnimWaiting = null!;

    private int _shownCount = -1;

    /// <summary>Where a new chapter flies to.</summary>
    public SceneObject QuestFlyRectTransform => BtnEntry.Object;

    protected override IFeature Feature => App.Instance.ChapterTaskManager;

    protected override void Awake() => this.Listen<GameLevelManager.EnterNewMapEvent>(OnEnterNewMap);

    public override void Refresh()
    {
        base.Refresh();
        var chapters = App.Instance.ChapterTaskManager;
        // Odd jobs hang behind a sheet that beginners do not have yet.
        int count = chapters.CurrentAccomplishedQuestCount + (chapters.IsBaseFunctionValid ? App.Instance.QuestManager.CurrentAccomplishedQuestCount : 0);
        if (count == _shownCount)
            return;
        _shownCount = count;
        NumRedPoint.SetActive(count > 0);
        TextNum.Value = count.ToString();
        if (count == 0)
            AnimWaiting.Reset();
        else if (!AnimWaiting.IsPlaying)
            AnimWaiting.Restart();
    }

    /// <summary>An empty map is a good moment for Juniper's list.</summary>
    private void OnEnterNewMap(GameLevelManager.EnterNewMapEvent e)
    {
        if (App.Instance.ChapterTaskManager.HasJustArrived)
            App.Instance.WeakGuideManager.PointAt(BtnEntry.Object);
    }
}

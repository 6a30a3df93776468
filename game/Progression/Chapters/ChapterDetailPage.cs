namespace Festival.Game.Progression;

/// <summary>A new poster on the festival's wall: the next chapter.</summary>
public sealed class ChapterDetailPage : UIPage
{
    private const float MaskAlpha = 0.6f;

    public Panel mask = null!;
    public Text TextId = null!;
    public Text TextName = null!;
    public Image bg = null!;
    public Button btnGoto = null!;
    public Sequence animation = null!;

    private static ChapterTaskManager Chapters => App.Instance.ChapterTaskManager;

    protected override void Awake() => btnGoto.OnTap(OnGoClick);

    protected override void OnOpenBefore()
    {
        btnGoto.Interactable = true;
        mask.Alpha = MaskAlpha;
        if (Chapters.GetCurChapterData() is not { } chapter)
            return;
        TextName.Value = UiUtility.GetText(chapter.IdtName);
        TextId.Value = chapter.ChaterShowNum.ToString();
        bg.Source = chapter.Icon;
    }

    protected override void OnOpenAfter() => animation.Restart();

    protected override bool OnMobileNativeBackEvent()
    {
        if (btnGoto.Interactable)
            OnGoClick();
        return false;
    }

    /// <summary>A note shows where the list can be found from now on.</summary>
    private void OnGoClick()
    {
        btnGoto.Interactable = false;
        mask.Alpha = 0;
        if (App.Instance.UIManager.GetPage(UIPageId.MainPage)?.Object.GetComponentInChildren<QuestEntryUI>() is { } entry)
            App.Instance.FlyItemHelper.FlyItem(FlyEffectsType.Note, btnGoto.Object, entry.QuestFlyRectTransform, ShowList);
        else
            ShowList();
    }

    private void ShowList()
    {
        Chapters.ExitChapterDetailPage();
        Chapters.EnterChapterTaskPage();
    }
}

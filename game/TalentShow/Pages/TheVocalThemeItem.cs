namespace Festival.Game.TalentShow;

/// <summary>A season on its paper banner. While it runs, all that one needs to take part hangs below.</summary>
public sealed class TheVocalThemeItem : Component
{
    public const string TutorialThemeStartId = "歌手养成活动-主题1-进入按钮";

    public Image Set = null!;
    public Text TextThemeName = null!;
    public SceneObject ImgGreyMask = null!;
    public SceneObject ImgHighLight = null!;
    public Text TextTimeLeft = null!;
    public SceneObject RectLockedStyle = null!;
    public SceneObject RectRunningStyle = null!;
    public Sequence AnimPlaceHolderExpand = null!;

    public Button BtnStageList = null!;
    public Text TextCurrentStageName = null!;
    public Button BtnRanking = null!;
    public TheVocalRankTrend RankTrend = null!;
    public TheVocalStageProgressBar StageProgressBar = null!;
    public Text TextRecommendFameValue = null!;
    public Button BtnStartStage = null!;
    public Text TextShowTicketLeft = null!;
    public TutorialUiRef StartStageTutorialRef = null!;

    private TheVocalThemeModel _season = null!;

    /// <summary>The player wants to know the other stages.</summary>
    public event Action? StagesAsked;

    public bool IsRunning => _season.CurrentState == ThemeState.Running;

    private static TheVocalManager Talent => App.Instance.TheVocalManager;

    public static TheVocalThemeItem Create(TheVocalThemeModel season, SceneObject parent)
    {
        var item = (Assets.Load<Template>(season.Info.UIPrefabPath) ?? throw new InvalidOperationException($"The season {season.Id} has no banner {season.Info.UIPrefabPath}.")).Create<TheVocalThemeItem>(parent);
        item._season = season;
        return item;
    }

    public void UpdateData()
    {
        TextThemeName.Value = UiUtility.GetText(_season.Info.NameIdt);
        bool hasOpened = IsRunning && !RectRunningStyle.ActiveSelf;
        GameUtility.SetActive(IsRunning, RectRunningStyle, ImgHighLight);
        GameUtility.SetActive(!IsRunning, RectLockedStyle, ImgGreyMask);
        if (!IsRunning)
            return;
        var stage = _season.CurrentStageModel;
        Set.Source = stage.PicturePath;
        TextCurrentStageName.Value = UiUtility.GetText(stage.Info.NameIdt);
        TextRecommendFameValue.Value = FormatUtility.FormatNumber(stage.Info.RecommendFame, useSeparator: true);
        TextShowTicketLeft.Value = stage.TicketText;
        StageProgressBar.SetData(stage);
        RankTrend.Refresh();
        UpdateThemeTimeLeft();
        StartStageTutorialRef.RegisterId(TutorialThemeStartId);
        if (hasOpened)
            AnimPlaceHolderExpand.Restart();
    }

    protected override void Awake()
    {
        BtnStageList.OnTap(OnStageListClick);
        BtnRanking.OnTap(Talent.OpenRanking);
        BtnStartStage.Clicked += OnStartClick;
        Object.RefreshEvery(1, UpdateThemeTimeLeft);
    }

    private void UpdateThemeTimeLeft()
    {
        if (IsRunning)
            TextTimeLeft.Value = FormatUtility.FormatTimeLocalize(Math.Floor(Talent.CurrentThemeRemainTime));
    }

    private void OnStageListClick() => StagesAsked?.Invoke();

    private static void OnStartClick()
    {
        AudioManager.PlaySound(AudioClipName.TheVocalThemeEnter);
        Talent.EnterMiniGameFunction();
    }
}

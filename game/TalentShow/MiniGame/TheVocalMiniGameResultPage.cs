namespace Festival.Game.TalentShow;

/// <summary>What a play has come to. From here the player goes back to choosing.</summary>
public sealed class TheVocalMiniGameResultPage : DataPage<TheVocalMiniGameResultPage, TheVocalMiniGameResultPage.Result>
{
    public readonly record struct Result(StageScoreApplyResult Score, TheVocalStageModel Stage);

    private const float StarDelay = 0.6f;

    /// <summary>The one in the middle comes last.</summary>
    private static readonly int[] Turns = [0, 2, 1];

    /// <summary>From left to right.</summary>
    public List<TheVocalMiniGameResultStar> RectMainStars = [];
    public Text TextFinalScoreValue = null!;
    public SceneObject TextNewRecordHint = null!;
    public SceneObject RectStageInfoNormal = null!;
    public Text TextStageName = null!;
    public Text TextStageRecommendFame = null!;
    public SceneObject RectStagePlaying = null!;
    public SceneObject RectStageComplete = null!;
    public SceneObject RectStageInfoEndless = null!;
    public TheVocalRankTrend RankTrend = null!;
    public TheVocalStageProgressBar ProgressBar = null!;
    public CorvaneNumberRoller TapeRoller = null!;
    public Button BtnNext = null!;
    public Text TextBtnNext = null!;

    protected override void Awake()
    {
        CloseBy(BtnNext);
        this.Listen<CurrencyChangedEvent>(OnCurrencyChanged);
    }

    protected override void OnOpenBefore()
    {
        var (score, stage) = Data;
        for (int i = 0; i < RectMainStars.Count; i++)
            RectMainStars[i].Play(Turns[i] < score.StarRating, (Turns[i] + 1) * StarDelay, AudioClipName.TalentStar1 + Turns[i]);
        TextFinalScoreValue.Value = FormatUtility.FormatMoney(score.FinalScore);
        TextNewRecordHint.SetActive(score.IsNewRecord);
        RectStageInfoNormal.SetActive(!stage.IsEndless);
        RectStageInfoEndless.SetActive(stage.IsEndless);
        TextStageName.Value = UiUtility.GetText(stage.Info.NameIdt);
        TextStageRecommendFame.Value = FormatUtility.FormatNumber(stage.Info.RecommendFame, useSeparator: true);
        bool isDone = stage.CurrentState == StageState.Finished;
        RectStagePlaying.SetActive(!isDone);
        RectStageComplete.SetActive(isDone);
        RankTrend.Refresh();
        ProgressBar.SetData(stage);
        TapeRoller.SetNum(App.Instance.AccountManager.GetTape);
        TextBtnNext.Value = UiUtility.GetText(isDone && !stage.IsEndless ? "TheVocal_Success" : "TheVocal_Again");
    }

    protected override void OnCloseBefore() => (App.Instance.UIManager.GetPage(UIPageId.TheVocalMiniGamePage) as TheVocalMiniGamePage)?.BackToStagePrepareByPlayer();

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        if (e.type == CurrencyType.Tape)
            TapeRoller.SetTarget(e.newValue);
    }
}

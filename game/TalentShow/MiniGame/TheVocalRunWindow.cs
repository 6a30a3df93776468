namespace Festival.Game.TalentShow;

/// <summary>How a show goes: its score, the targets, the time that is left and how fast it passes.</summary>
public sealed class TheVocalRunWindow : Component
{
    public SceneObject RectGameTimeUnit = null!;
    public Text TextGameTimeLeft = null!;
    public Button BtnSpeedUp = null!;
    public Panel ImgGameSpeedUpBg = null!;
    public Text TextSpeedUp = null!;
    public SceneObject RectGameScoreUnit = null!;
    public CorvaneNumberRoller CurrentScoreNumberRoller = null!;
    public Sequence ScoreAnim = null!;
    public TheVocalMiniGameProgressBar GameProgressBar = null!;

    private ShownSeconds _shownSeconds;

    public void Show(TheVocalStageModel stage)
    {
        SetVisible(true);
        CurrentScoreNumberRoller.SetNum(0);
        GameProgressBar.UpdateProgress(stage, 0);
        _shownSeconds = default;
    }

    public void Hide() => SetVisible(false);

    public void UpdateGameTimeLeft(double time)
    {
        if (_shownSeconds.Follow(time, out int seconds))
            TextGameTimeLeft.Value = FormatUtility.FormatTimeLocalize(seconds);
    }

    public void UpdateGameScore(TheVocalStageModel stage, long score)
    {
        CurrentScoreNumberRoller.SetTarget(score);
        ScoreAnim.Restart();
        GameProgressBar.UpdateProgress(stage, score);
    }

    protected override void Awake() => BtnSpeedUp.OnTap(OnSpeedUpClick);
    protected override void OnEnable() => RefreshSpeed();

    private void OnSpeedUpClick()
    {
        TheVocalManager.IsMiniGameSpeedUp = !TheVocalManager.IsMiniGameSpeedUp;
        RefreshSpeed();
    }

    private void RefreshSpeed()
    {
        ImgGameSpeedUpBg.State = TheVocalManager.IsMiniGameSpeedUp ? null : "off";
        TextSpeedUp.Value = $"x{MiniGameRunner.FastFactor} {UiUtility.GetText("TheVocal_TripleSpeed")}";
    }

    private void SetVisible(bool isVisible) => GameUtility.SetActive(isVisible, RectGameTimeUnit, RectGameScoreUnit, GameProgressBar.Object);
}

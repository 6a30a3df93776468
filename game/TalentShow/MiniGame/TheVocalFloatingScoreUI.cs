namespace Festival.Game.TalentShow;

/// <summary>Rises over somebody on stage: what the last second was worth, roughly.</summary>
public sealed class TheVocalFloatingScoreUI : Component
{
    public Text TextScore = null!;
    public Sequence AnimIn = null!;
    public Sequence AnimOut = null!;

    public static TheVocalFloatingScoreUI Create(SceneObject parent)
    {
        var score = Assets.Load<Template>(nameof(TheVocalFloatingScoreUI))!.Create<TheVocalFloatingScoreUI>(parent);
        score.GetComponent<WorldAnchor>()!.Camera = App.Instance.MainCamera;
        score.Object.SetActive(false);
        return score;
    }

    public void Show(long score, SceneObject target)
    {
        var (least, most) = TheVocalSystemConfig.Instance.FloatingScoreUIRandomRange;
        TextScore.Value = $"+{FormatUtility.FormatMoney((long)(score * (double)GameUtility.RandomFloat(least, most)))}";
        GetComponent<WorldAnchor>()!.Target = target;
        Object.SetActive(true);
        AnimOut.Reset();
        AnimIn.Restart();
    }

    protected override void Awake()
    {
        AnimIn.Completed += AnimOut.Restart;
        AnimOut.Completed += () => Object.SetActive(false);
    }
}

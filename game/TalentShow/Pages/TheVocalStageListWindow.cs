namespace Festival.Game.TalentShow;

/// <summary>All stages of the season, for a moment.</summary>
public sealed class TheVocalStageListWindow : Component
{
    private const float ShowSeconds = 2.4f;

    public List<TheVocalStageItem> Items = [];
    public Sequence AnimIn = null!;
    public Sequence AnimOut = null!;

    private float _left;

    public void Show(IReadOnlyList<TheVocalStageModel> stages)
    {
        for (int i = 0; i < Items.Count; i++)
        {
            Items[i].Object.SetActive(i < stages.Count);
            if (i < stages.Count)
                Items[i].SetData(stages[i]);
        }
        _left = ShowSeconds;
        Object.SetActive(true);
        AnimOut.Reset();
        AnimIn.Restart();
    }

    protected override void Awake() => AnimOut.Completed += () => Object.SetActive(false);

    protected override void Update()
    {
        bool isShown = _left > 0;
        _left -= Time.UnscaledDelta;
        if (isShown && _left <= 0)
            AnimOut.Restart();
    }
}

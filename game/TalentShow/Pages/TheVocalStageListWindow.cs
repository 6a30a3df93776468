namespace Festival.Game.TalentShow;

/// <summary>All stages of the season, for a moment.</summary>
public sealed class TheVocalStageListWindow : Component
{
    private const float ShowSeconds = 2.4f;

    /// <summary>What the page's tabs cover.</summary>
    private const float Dock = 220;

    public List<TheVocalStageItem> Items = [];
    public Sequence AnimIn = null!;
    public Sequence AnimOut = null!;

    private float _left;

    /// <param name="asked">It drops down from here, or stands above it where there is no room below.</param>
    public void Show(IReadOnlyList<TheVocalStageModel> stages, Button asked)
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
        CanvasRoot.Current.LayOut();
        var (window, place) = (Object.Widget!, asked.Bounds);
        float height = window.Bounds.Height, top = place.Y - height > Dock ? place.Y : place.Top + height;
        window.At = new(place.Center.X - CanvasRoot.Current.Size.X / 2, top - CanvasRoot.Current.Size.Y);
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

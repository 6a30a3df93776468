namespace Festival.Game.TalentShow;

/// <summary>All seasons; the one that is on is open.</summary>
public sealed class TheVocalThemeScroller : Component
{
    public SceneObject RectContent = null!;
    public TheVocalStageListWindow StageListWindow = null!;

    private readonly List<TheVocalThemeItem> _themeItems = [];

    private static TheVocalManager Talent => App.Instance.TheVocalManager;

    public void RefreshData()
    {
        foreach (var item in _themeItems)
            item.UpdateData();
    }

    protected override void Awake()
    {
        foreach (var sample in RectContent.Children.ToArray())
            sample.Destroy();
        foreach (var season in Talent.GetAllThemeModel)
        {
            var item = TheVocalThemeItem.Create(season, RectContent);
            item.StagesAsked += () => StageListWindow.Show(season.StageModelList, item.BtnStageList);
            _themeItems.Add(item);
        }
        this.Listen<TheVocalManager.TheVocalThemeLifeCycleStartEvent>(OnChanged);
        this.Listen<TheVocalManager.TheVocalRankChange>(OnChanged);
        this.Listen<CurrencyChangedEvent>(OnCurrencyChanged);
    }

    protected override void OnEnable()
    {
        RefreshData();
        if (_themeItems.Find(static item => item.IsRunning) is { } running)
            GetComponent<ScrollView>()!.ScrollTo(running.Object.Widget!);
    }

    private void OnChanged<T>(T e) => RefreshData();

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        if (e.type == CurrencyType.ShowTicket)
            RefreshData();
    }
}

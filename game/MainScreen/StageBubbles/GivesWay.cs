namespace Festival.Game.MainScreen;

/// <summary>For what the player taps on the map: it fades while the main screen lies over a part of it, instead of peeping out from behind.</summary>
public sealed class GivesWay : Component
{
    private const float LookSeconds = 0.1f, FadeSeconds = 0.15f;

    private AlphaGroup _group = null!;

    protected override void Awake()
    {
        _group = Object.GetOrAddComponent<AlphaGroup>();
        Object.RefreshEvery(LookSeconds, Look);
    }

    protected override void Update()
    {
        float step = Time.UnscaledDelta / FadeSeconds;
        _group.Alpha = Math.Clamp(_group.Alpha + (_group.BlocksTouches ? step : -step), 0, 1);
    }

    // A guide may point at it wherever it is.
    private void Look() => _group.BlocksTouches = TutorialManager.IsGuideRunning
        || App.Instance.UIManager.GetPage(UIPageId.MainPage) is not MainPage page || !page.Covers(Object.Widget!.Bounds);
}

namespace Festival.Game.MainScreen;

/// <summary>For what the player taps on the map: it fades while the main screen lies over a part of it, instead of peeping out from behind.</summary>
public sealed class GivesWay : Component
{
    private const float FadeSeconds = 0.15f;

    private AlphaGroup _group = null!;
    private Widget _button = null!;

    protected override void Awake()
    {
        _group = Object.GetOrAddComponent<AlphaGroup>();
        _button = Object.GetComponentInChildren<Button>(includeInactive: true)!.Object.Widget!;
    }

    protected override void Update()
    {
        // A guide may point at it wherever it is.
        bool isClear = TutorialManager.IsGuideRunning || App.Instance.UIManager.GetPage(UIPageId.MainPage) is not MainPage page || !page.Covers(_button.Bounds);
        _group.BlocksTouches = isClear;
        float step = Time.UnscaledDelta / FadeSeconds;
        _group.Alpha = Math.Clamp(_group.Alpha + (isClear ? step : -step), 0, 1);
    }
}

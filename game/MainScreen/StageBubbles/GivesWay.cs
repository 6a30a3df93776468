namespace Festival.Game.MainScreen;

/// <summary>For what the player taps on the map: it fades while the main screen lies over a part of it, instead of peeping out from behind.</summary>
public sealed class GivesWay : Component
{
    private const float FadeSeconds = 0.15f;

    /// <summary>What is seen may lie so far under the edge. Bubbles float: they would blink there.</summary>
    private const float Tolerance = 14;

    private AlphaGroup _group = null!;
    private Widget _button = null!;

    protected override void Awake()
    {
        _group = Object.GetOrAddComponent<AlphaGroup>();
        _button = Object.GetComponentInChildren<Button>(includeInactive: true)!.Object.Widget!;
    }

    protected override void Update()
    {
        var place = _group.BlocksTouches ? _button.Bounds.Grow(-Tolerance) : _button.Bounds;
        // A guide may point at it wherever it is.
        bool isClear = TutorialManager.IsGuideRunning || App.Instance.UIManager.GetPage(UIPageId.MainPage) is not MainPage page || !page.Covers(place);
        _group.BlocksTouches = isClear;
        float step = Time.UnscaledDelta / FadeSeconds;
        _group.Alpha = Math.Clamp(_group.Alpha + (isClear ? step : -step), 0, 1);
    }
}

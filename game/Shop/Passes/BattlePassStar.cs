namespace Festival.Game.Shop;

/// <summary>A star on the map. A tap picks it up; while somebody is paid to do it, it waits only for a moment.</summary>
public sealed class BattlePassStar : WorldUIElement
{
    private const float PickUpSeconds = 1.2f;

    public Button btnStar = null!;

    private float _age;

    /// <summary>The area that it lies in.</summary>
    public int DevZoneId { get; set; }

    protected override void Awake() => btnStar.Clicked += () => App.Instance.SimManager.OnStarClicked(this);
    protected override void OnOpenBefore() => _age = 0;

    protected override void Update()
    {
        if (TutorialManager.IsGuideRunning || (_age += Time.UnscaledDelta) < PickUpSeconds)
            return;
        _age = 0;
        // The player wants to see what he gets.
        if (App.Instance.SimManager.IsAutoCollectStarActive() && App.Instance.UIManager.IsThisPageTopmost(UIPageId.MainPage))
            App.Instance.SimManager.OnStarClicked(this);
    }
}

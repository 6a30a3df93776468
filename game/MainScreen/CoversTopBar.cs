namespace Festival.Game.MainScreen;

/// <summary>For pages with a purse of their own: the bar at the top makes room, and comes back while the last of them leaves, if it was there.</summary>
public sealed class CoversTopBar : Component
{
    private UIPage _page = null!;
    private bool _isCovering;

    private static Cover Shared => Session.Current.Get<Cover>();

    protected override void Awake() => _page = Object.GetComponent<UIPage>()!;
    protected override void OnEnable() => Set(isCovering: true);
    protected override void OnDisable() => Set(isCovering: false);

    // A page can be called back on its way out.
    protected override void Update() => Set(!_page.IsClosing);

    private void Set(bool isCovering)
    {
        if (isCovering == _isCovering)
            return;
        _isCovering = isCovering;
        if (isCovering)
        {
            Shared.Pages++;
            Shared.WasOpen |= App.Instance.UIManager.TryClosePage(UIPageId.TopInfoPage);
        }
        // One page may still be on its way out when the next has come.
        else if (--Shared.Pages == 0)
        {
            if (Shared.WasOpen && !App.IsApplicationQuit)
                SingerUIUtility.TryShowTopInfoPage();
            Shared.WasOpen = false;
        }
    }

    private sealed class Cover
    {
        public int Pages;
        public bool WasOpen;
    }
}

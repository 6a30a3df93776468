namespace Festival.Game.MainScreen;

/// <summary>For pages with a purse of their own: the bar at the top makes room, and comes back after the last of them if it was there.</summary>
public sealed class CoversTopBar : Component
{
    private static Cover Shared => Session.Current.Get<Cover>();

    protected override void OnEnable()
    {
        Shared.Pages++;
        Shared.WasOpen |= App.Instance.UIManager.TryClosePage(UIPageId.TopInfoPage);
    }

    // One page may still be on its way out when the next has come.
    protected override void OnDisable()
    {
        if (--Shared.Pages > 0)
            return;
        if (Shared.WasOpen && !App.IsApplicationQuit)
            SingerUIUtility.TryShowTopInfoPage();
        Shared.WasOpen = false;
    }

    private sealed class Cover
    {
        public int Pages;
        public bool WasOpen;
    }
}

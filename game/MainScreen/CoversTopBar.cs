namespace Festival.Game.MainScreen;

/// <summary>For pages with a purse of their own: the bar at the top makes room, and comes back if it was there.</summary>
public sealed class CoversTopBar : Component
{
    private bool _wasOpen;

    protected override void OnEnable() => _wasOpen = App.Instance.UIManager.TryClosePage(UIPageId.TopInfoPage);

    protected override void OnDisable()
    {
        if (_wasOpen && !App.IsApplicationQuit)
            SingerUIUtility.TryShowTopInfoPage();
        _wasOpen = false;
    }
}

namespace Festival.Game.MainScreen;

/// <summary>The queue of pages that open by themselves.</summary>
public sealed class FullScreenPopupManager
{
    public void Init() { }
    public void Tick() { }
    public void TryPopup() { }
    public bool IsPopupInQueue(UIPageId pageId) => false;
    public void OnTrigger_Login() { }
    public void OnTrigger_SwitchGameToForeground() { }
}

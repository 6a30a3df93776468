namespace Festival.Game.Presentation;

/// <summary>Opens, stacks and closes all pages.</summary>
public sealed class UIManager
{
    public void Init(SceneObject uiRoot, SceneObject worldUiRoot, UIPreloadManager preloader) { }
    public void OpenPage(UIPageId pageId, bool needAnim = true, bool isModal = true, Action<UIPage>? onInit = null) { }
    public UIPage? GetPage(UIPageId pageId) => null;
    public bool TryClosePage(UIPageId pageId, bool needAnim) => false;
    public void Tick() { }
}

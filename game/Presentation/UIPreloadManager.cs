using System.Collections;

namespace Festival.Game.Presentation;

/// <summary>Makes pages before they are asked for.</summary>
public sealed class UIPreloadManager
{
    public void Init(Component runner, SceneObject cacheParent) { }
    public IEnumerator PreloadPageHighPriority() { yield break; }
    public void PreloadPageLowPriority() { }
}

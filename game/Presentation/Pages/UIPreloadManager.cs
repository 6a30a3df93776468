using System.Collections;

namespace Festival.Game.Presentation;

/// <summary>Reads the templates of pages before they are asked for, and keeps the one object that each page has.</summary>
public sealed class UIPreloadManager
{
    private readonly Dictionary<UIPageId, UIPage> _pages = [];
    private Component _runner = null!;
    private SceneObject _cacheParent = null!;

    public void Init(Component runner, SceneObject cacheParent) => (_runner, _cacheParent) = (runner, cacheParent);

    /// <summary>Ends when every page is ready that the first minutes need.</summary>
    public IEnumerator PreloadPageHighPriority() => Load(UIConfig.Instance.HighPriorityPage);

    /// <summary>Reads all others behind the running game.</summary>
    public void PreloadPageLowPriority() => _runner.StartRoutine(PreloadRest());

    /// <summary>The page's object, made at the first call.</summary>
    /// <returns>Null when its template is missing or names no page class; the next call tries again.</returns>
    public UIPage? GetPage(UIPageId id)
    {
        if (_pages.TryGetValue(id, out var known) && known.Exists())
            return known;
        if (Assets.Load<Template>(id.ToString()) is not { } template)
        {
            Log.Error($"There is no template of the page {id}.");
            return null;
        }
        var made = template.Create();
        if (made.GetComponent<UIPage>() is not { } page)
        {
            Log.Error($"加载出的ID为{id}的页面预制上找不到UIPage类脚本,请见检查UI资源配置是否正确");
            return null;
        }
        made.SetActive(false);
        made.SetParent(_cacheParent);
        page.InitPage(id);
        return _pages[id] = page;
    }

    private static IEnumerator PreloadRest()
    {
        // Their many objects would keep the curtain waiting for the garbage collector.
        while (!App.Instance.InitCompleted)
            yield return null;
        var reading = ContentAhead.ReadPages(Session.Current.Options.ContentFolder);
        while (!reading.IsCompleted)
            yield return null;
        yield return Load(UIConfig.Instance.LowPriorityPage);
        yield return Load(Enum.GetValues<UIPageId>().ToDictionary(id => id, static _ => 0));
    }

    private static IEnumerator Load(Dictionary<UIPageId, int> pages)
    {
        foreach (var (id, _) in pages.OrderByDescending(page => page.Value))
        {
            Assets.Load<Template>(id.ToString());
            yield return null;
        }
    }
}

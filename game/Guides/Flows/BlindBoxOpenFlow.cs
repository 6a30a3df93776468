using System.Collections;

namespace Festival.Game.Guides;

/// <summary>The first bag of stickers opens by itself, and the player watches.</summary>
internal static class BlindBoxOpenFlow
{
    private const double Pause = 0.3;

    public static IEnumerator Run()
    {
        var pages = App.Instance.UIManager;
        if (pages.GetPage(UIPageId.MusicCollectionGachaPage) is not MusicCollectionGachaPage page)
            yield break;
        pages.OpenPage(UIPageId.Tutorial_Input);
        page.IsAutoPlay = true;
        while (page.IsOpening)
            yield return null;
        yield return new WaitForRealSeconds(Pause);
        pages.TryClosePage(UIPageId.Tutorial_Input);
    }
}

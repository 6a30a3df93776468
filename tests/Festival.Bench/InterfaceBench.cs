/*
 * Fills one canvas with four pages and measures them in three states. The steps build on each
 * other: the sources must be added before a template is loaded, and the pages left by the first
 * measurement are those that the later ones draw.
 */
using Festival.Engine;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>Pages of 500 widgets: made, laid out anew, and drawn when nothing has changed, which must allocate nothing.</summary>
internal static class InterfaceBench
{
    private static readonly string[] Pages = ["ShowScheduleNewPage", "TopInfoPage", "ShopPage", "DevZoneUpgradePage"];

    public static void Run()
    {
        using var test = new TestSession();
        string folder = test.Session.Options.ContentFolder;
        Assets.AddSource<Sprite>(SpriteAtlas.Load(folder));
        Assets.AddSource<Template>(TemplateLibrary.Load(folder));
        var canvas = CanvasRoot.Current;
        var made = new List<SceneObject>();
        Stopclock.Measure("make the pages", () =>
        {
            // Clears away the round before, so that the canvas holds one set of pages however
            // often this is repeated.
            made.ForEach(page => page.Destroy());
            made = [.. Pages.Select(page => Assets.Load<Template>(page)!.Create(canvas.Root, withSamples: true))];
        });
        Console.WriteLine($"  {canvas.Root.GetComponentsInChildren<Widget>().Count} widgets");
        Stopclock.Measure("lay out and draw everything anew", () =>
        {
            canvas.RefreshTexts();
            test.Frame();
        }, 200);
        Stopclock.Measure("draw when nothing has changed", () => test.Frame(), 400);
        // Counts the allocations of this thread only, over 100 frames in which nothing is altered.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            test.Frame();
        Console.WriteLine($"  allocated by 100 such frames: {GC.GetAllocatedBytesForCurrentThread() - before} bytes");
    }
}

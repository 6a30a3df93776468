using Festival.Engine;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>Four pages at once. Drawing them unchanged has to allocate nothing.</summary>
internal sealed class InterfaceRows : BenchRows
{
    private static readonly string[] Pages = ["ShowScheduleNewPage", "TopInfoPage", "ShopPage", "DevZoneUpgradePage"];

    protected override void Measure()
    {
        using var test = new TestSession();
        string folder = test.Session.Options.ContentFolder;
        Assets.AddSource<Sprite>(SpriteAtlas.Load(folder));
        Assets.AddSource<Template>(TemplateLibrary.Load(folder));
        var canvas = CanvasRoot.Current;
        SceneObject[] made = [];
        MakePages();
        int count = canvas.Root.GetComponentsInChildren<Widget>().Count;

        Row($"Make {count} widgets", MakePages);
        Row($"Lay out and draw {count} widgets anew", () =>
        {
            canvas.RefreshTexts();
            test.Frame();
        });
        Row($"Draw {count} unchanged widgets", () => test.Frame());

        void MakePages()
        {
            foreach (var page in made)
                page.Destroy();
            made = [.. Pages.Select(page => Assets.Load<Template>(page)!.Create(canvas.Root, withSamples: true))];
        }
    }
}

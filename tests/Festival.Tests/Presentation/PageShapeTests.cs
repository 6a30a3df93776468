using System.Numerics;

namespace Festival.Tests.Presentation;

public sealed class PageShapeTests
{
    /// <summary>Buttons beat, and some stand beside figures that change.</summary>
    private const float Tolerance = 12;

    [Fact]
    public void A_page_whose_window_has_changed_is_as_one_that_was_opened_in_it()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        FullFestival.Build(1);
        App.Instance.AccountManager.ChangeGlobalPlayerLevel(400);
        var faults = new List<string>();
        foreach (var (page, open) in OpenPageTests.Pages.Select(static row => row.Data))
        {
            OpenAnew(page, open);
            foreach (var (width, height) in new[] { (1600, 900), (540, 1170) })
            {
                ((HeadlessBackend)game.Session.Options.Backend).Window = new(width, height);
                var kept = Look(page);
                OpenAnew(page, open);
                var anew = Look(page);
                if (!kept.Select(static button => button.Path).SequenceEqual(anew.Select(static button => button.Path)))
                    faults.Add($"{page} has other buttons in {width}x{height}.");
                else if (kept.Zip(anew).FirstOrDefault(static pair => Vector2.Distance(pair.First.Place, pair.Second.Place) > Tolerance) is { First.Path: not null } stray)
                    faults.Add($"{stray.First} should be at {stray.Second.Place} in {width}x{height}.");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void OpenAnew(UIPageId page, Action open)
        {
            SingerUIUtility.CloseAllPageExceptMainPage();
            game.Wait(0.6);
            game.CloseOffers();
            open();
            Assert.True(game.WaitUntil(() => App.Instance.UIManager.IsPageOpen(page), 8));
            // Until all that greets has gone.
            game.Wait(3);
        }

        List<(string Path, Vector2 Place)> Look(UIPageId page)
        {
            game.Wait(1);
            return [.. App.Instance.UIManager.GetPage(page)!.Object.GetComponentsInChildren<Button>().Select(static button => (button.Object.Path, button.Bounds.Center))
                .OrderBy(static button => button.Path).ThenBy(static button => button.Center.Y).ThenBy(static button => button.Center.X)];
        }
    }
}

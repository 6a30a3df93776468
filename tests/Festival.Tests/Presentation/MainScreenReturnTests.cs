namespace Festival.Tests.Presentation;

public sealed class MainScreenReturnTests
{
    [Fact]
    public void All_pages_make_way_for_the_main_screen()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        var pages = App.Instance.UIManager;
        string folder = Path.Combine(game.Session.Options.DataFolder, "Templates");
        Directory.CreateDirectory(Path.Combine(folder, "Pages"));
        File.WriteAllText(Path.Combine(folder, "Pages", "ActivityPage.xml"), """<page class="ProbePage" />""");
        Assets.AddSource<Template>(new TemplateLibrary(folder, Theme.Current, new TemplateTypes(typeof(UIPage).Assembly, GetType().Assembly), error => Log.Error(error.ToString())));
        Assert.True(SingerUIUtility.IsStayInMainPage && pages.IsMainPage);

        pages.OpenPage(UIPageId.ActivityPage);
        pages.ClosePage(UIPageId.TopInfoPage);
        Assert.False(SingerUIUtility.IsStayInMainPage || pages.IsMainPage);

        SingerUIUtility.CloseAllPageExceptMainPage();
        game.Run(1);
        Assert.True(SingerUIUtility.IsStayInMainPage && pages.IsMainPage && pages.IsPageOpen(UIPageId.TopInfoPage));
    }

    [Theory]
    [InlineData(-260, 90, OffScreenType.Left, -180, 80)]
    [InlineData(30, 200, OffScreenType.Top, 30, 80)]
    [InlineData(-240, 0, OffScreenType.None, 0, 0)]
    public void A_marker_stands_at_the_edge_towards_what_is_out_of_sight(float x, float y, OffScreenType side, float markerX, float markerY) =>
        Assert.Equal((new Vector2(markerX, markerY), side), OffScreenUIIndicationUtility.WorldTourGetClosestPointOnRect(new(400, 200), [new(x, y)], 20));
}

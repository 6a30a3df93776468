namespace Festival.Tests.Presentation;

public sealed class MapElementTests : IDisposable
{
    private const WorldUIId Bubble = WorldUIId.ShowEmojiBubble;

    private readonly GameHost _game = GameHost.Start(new GameOptions { SkipGuides = true });
    private readonly SceneObject _visitor = new("Visitor", Session.Current.World.Persistent.Root);

    public MapElementTests()
    {
        string folder = Path.Combine(Session.Current.Options.DataFolder, "Templates");
        Directory.CreateDirectory(Path.Combine(folder, "Pages"));
        File.WriteAllText(Path.Combine(folder, "Pages", $"{Bubble}.xml"), """<panel width="80" height="60"><ProbeElement open="pop" close="unpop" /></panel>""");
        Assets.AddSource<Template>(new TemplateLibrary(folder, Theme.Current, new TemplateTypes(typeof(UIPage).Assembly, GetType().Assembly), error => Log.Error(error.ToString())));
    }

    private static UIManager Interface => App.Instance.UIManager;

    [Fact]
    public void An_element_stands_over_what_it_follows()
    {
        var bubble = Interface.OpenWorldUI(Bubble, _visitor, offset: new(0, 2, 0))!;
        _game.Run(0.5);
        _visitor.Position += new Vector3(1, 0, 0);
        _game.Run(0.1);
        var foot = App.Instance.MainCamera.WorldToCanvas(_visitor.Position + new Vector3(0, 2, 0));
        var bounds = bubble.Object.Widget!.Bounds;
        Assert.Equal(foot.X, bounds.Center.X, 1f);
        Assert.Equal(foot.Y, bounds.Y, 1f);
        Assert.Equal(new(80, 60), bounds.Size);
    }

    [Fact]
    public void One_closed_twice_serves_only_one_visitor_next()
    {
        var bubble = Interface.OpenWorldUI(Bubble, _visitor, needAnim: false)!;
        Interface.CloseWorldUI(bubble);
        Interface.CloseWorldUI(bubble, needAnim: false);
        _game.Run(1);
        var next = Interface.OpenWorldUI(Bubble, _visitor);
        Assert.Same(bubble, next);
        Assert.NotSame(next, Interface.OpenWorldUI(Bubble, _visitor));
    }

    [Fact]
    public void All_of_a_kind_close_together()
    {
        var bubbles = Enumerable.Range(0, 3).Select(_ => Interface.OpenWorldUI(Bubble, _visitor)!).ToArray();
        Interface.CloseWorldCanvasChildenUIElement<ProbeElement>();
        _game.Run(1);
        Assert.All(bubbles, bubble => Assert.False(bubble.Object.IsActive));
    }

    public void Dispose() => _game.Dispose();
}

public sealed class ProbeElement : WorldUIElement;

namespace Festival.Tests.Presentation;

public sealed class PageFlowTests : IDisposable
{
    private const UIPageId P = UIPageId.ShopPage, Q = UIPageId.QuestPage, Dialog = UIPageId.MessageDialogPage, Toast = UIPageId.HintToastPage;

    private readonly TestSession _session = new();
    private readonly UIManager _pages = new();
    private readonly List<string> _steps;

    public PageFlowTests()
    {
        _steps = _session.Session.Get<ProbePage.Diary>().Steps;
        string folder = Directory.CreateDirectory(Path.Combine(_session.DataFolder, "Pages")).Parent!.FullName;
        foreach (var (page, layer) in new[] { (P, "Page"), (Q, "Page"), (Dialog, "Popup"), (Toast, "Toast") })
            File.WriteAllText(Path.Combine(folder, "Pages", $"{page}.xml"), $"""<page class="ProbePage" layer="{layer}" open="rise" close="sink" />""");
        var theme = Theme.Load(_session.Session.Options.ContentFolder);
        Assets.AddSource<Template>(new TemplateLibrary(folder, theme, new TemplateTypes(typeof(UIPage).Assembly, GetType().Assembly), error => Log.Error(error.ToString())));
        var preloader = new UIPreloadManager();
        preloader.Init(new SceneObject("Runner").AddComponent<ProbePage>(), CanvasRoot.Current.Root);
        _pages.Init(CanvasRoot.Current.Root, CanvasRoot.Current.AddLayer("World", 0), preloader);
        MessageSystem.Register<PageOpenEvent>(OnOpened);
        MessageSystem.Register<PageCloseEvent>(OnClosed);
    }

    [Fact]
    public void A_modal_page_takes_the_input_of_all_below_until_it_closes()
    {
        var below = Open(P);
        var modal = Open(Q, isModal: true);
        var toast = Open(Toast);
        Assert.Equal((1001, 1002), (OrderOf(below), OrderOf(modal)));
        Assert.Equal((false, true, true), (Accepts(below), Accepts(modal), Accepts(toast)));
        Assert.False(_pages.GetLayerByName("Main")!.Object.GetComponent<AlphaGroup>()!.Interactable);

        _pages.ClosePage(Q, needAnim: false);
        Assert.True(Accepts(below));
        Assert.True(_pages.GetLayerByName("Main")!.Object.GetComponent<AlphaGroup>()!.Interactable);
    }

    [Fact]
    public void A_page_that_arrives_under_a_modal_one_stays_without_input()
    {
        var late = (ProbePage)_pages.OpenPage(P)!;
        Open(Q, isModal: true);
        Play(1);
        Assert.False(Accepts(late));
        Assert.Equal(["P opens", "P opened", "Q opens", "Q is there", "Q opened", "P is there"], _steps);
    }

    [Fact]
    public void Pages_move_while_the_game_stands_still()
    {
        Time.Scale = 0;
        var page = (ProbePage)_pages.OpenPage(P)!;
        Assert.False(Accepts(page));
        Play(0.5);
        Assert.True(Accepts(page));
        _pages.ClosePage(P);
        Play(0.5);
        Assert.False(page.Object.IsActive);
        Assert.Equal(["P opens", "P opened", "P is there", "P closes", "P is gone", "P closed"], _steps);
    }

    [Fact]
    public void Closed_on_its_way_in_a_page_never_arrives()
    {
        var page = (ProbePage)_pages.OpenPage(P)!;
        Play(0.1);
        _pages.ClosePage(P);
        Play(1);
        Assert.False(page.Object.IsActive);
        Assert.DoesNotContain("P is there", _steps);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Opened_on_its_way_out_a_page_stays(bool withAnimation)
    {
        var page = Open(P);
        _pages.ClosePage(P);
        Play(0.1);
        _pages.OpenPage(P, withAnimation);
        Play(1);
        Assert.True(page.Object.IsActive && Accepts(page) && _pages.IsPageOpen(P));
        Assert.Equal((0f, 1f), (page.Object.Widget!.Offset.Y, page.Object.Widget.Alpha));
        Assert.DoesNotContain("P is gone", _steps);
    }

    [Theory]
    [InlineData("opens")]
    [InlineData("is there")]
    [InlineData("closes")]
    [InlineData("is gone")]
    public void A_hook_that_throws_leaves_the_input_to_the_player(string step)
    {
        var below = Open(P);
        _pages.OpenPage(Q, needAnim: false);
        _pages.ClosePage(Q, needAnim: false);
        ProbeOf(Q).During[step] = () => throw new InvalidDataException();

        if (step == "opens")
            Assert.Throws<InvalidDataException>(() => _pages.OpenPage(Q, isModal: true));
        else
        {
            Open(Q, isModal: true);
            _pages.ClosePage(Q);
            Play(1);
            Assert.Single(_session.TakeErrors());
        }
        Assert.True(Accepts(below));
        Assert.False(ProbeOf(Q).Object.IsActive);

        ProbeOf(Q).During.Clear();
        Assert.True(Accepts(Open(Q)));
    }

    [Fact]
    public void A_page_that_cannot_be_made_leaves_the_input_to_the_player()
    {
        var below = Open(P);
        _session.Session.Get<ProbePage.Diary>().IsFull = true;
        Assert.Throws<InvalidOperationException>(() => _pages.OpenPage(Q, isModal: true));
        Assert.Single(_session.TakeErrors());
        Assert.True(Accepts(below) && !_pages.IsPageOpen(Q));
    }

    [Fact]
    public void A_page_cannot_close_itself_while_it_opens()
    {
        Open(P).During["opens"] = () => _pages.ClosePage(P);
        Assert.Throws<InvalidOperationException>(() => _pages.OpenPage(P));
        ProbeOf(P).During.Clear();
        Assert.True(Accepts(Open(P)));
    }

    [Fact]
    public void The_back_key_goes_down_to_the_first_page_that_takes_it()
    {
        Open(P);
        Open(Dialog);
        Open(Toast).PassesBack = true;
        _steps.Clear();
        _session.Session.Input.Driver = new DeviceInput();
        _session.Session.Input.Driver.PressKey(Key.Back);
        _session.Session.Loop.Add(FramePhase.Animation, _pages.Tick);
        _session.Frame();
        Assert.Equal(["HintToastPage goes back", "MessageDialogPage goes back"], _steps);
    }

    [Fact]
    public void Bars_and_messages_do_not_hide_the_topmost_page()
    {
        Open(P);
        Open(Toast);
        Assert.True(_pages.IsThisPageTopmost(P));
        Assert.Equal([P, Toast], _pages.GetAllOpenedPage().Select(page => page.ID));
        Assert.Equal([P], _pages.GetAllOpenedPage(pageLayerOnly: true).Select(page => page.ID));
    }

    public void Dispose() => _session.Dispose();

    private ProbePage Open(UIPageId id, bool isModal = false) => (ProbePage)_pages.OpenPage(id, needAnim: false, isModal)!;

    private void Play(double seconds)
    {
        for (; seconds > 0; seconds -= 1 / 30.0)
            _session.Frame();
    }

    private ProbePage ProbeOf(UIPageId id) => CanvasRoot.Current.Root.GetComponentsInChildren<ProbePage>(includeInactive: true).Single(page => page.ID == id);

    private static int OrderOf(UIPage page) => page.Object.GetComponent<Canvas>()!.SortingOrder;
    private static bool Accepts(UIPage page) => page.CanvasGroup.Interactable;

    private void OnOpened(PageOpenEvent e) => _steps.Add($"{ProbePage.NameOf(e.Page)} opened");
    private void OnClosed(PageCloseEvent e) => _steps.Add($"{ProbePage.NameOf(e.Page)} closed");
}

/// <summary>Writes down what happens to it, and does what a test wants it to do then.</summary>
public sealed class ProbePage : UIPage
{
    public Dictionary<string, Action> During { get; } = [];
    public bool PassesBack { get; set; }

    public static string NameOf(UIPage page) => page.ID switch
    {
        UIPageId.ShopPage => "P",
        UIPageId.QuestPage => "Q",
        _ => page.ID.ToString(),
    };

    protected override void Awake()
    {
        if (Session.Current.Get<Diary>().IsFull)
            throw new InvalidDataException();
    }

    protected override void OnOpenBefore() => Note("opens");
    protected override void OnOpenAfter() => Note("is there");
    protected override void OnCloseBefore() => Note("closes");
    protected override void OnCloseAfter() => Note("is gone");

    protected override bool OnMobileNativeBackEvent()
    {
        Note("goes back");
        return PassesBack;
    }

    private void Note(string step)
    {
        Session.Current.Get<Diary>().Steps.Add($"{NameOf(this)} {step}");
        if (During.TryGetValue(step, out var action))
            action();
    }

    public sealed class Diary
    {
        public List<string> Steps { get; } = [];
        public bool IsFull { get; set; }
    }
}

using System.Globalization;
using System.Text.Json;
using Festival.Engine;
using Festival.Game.Presentation;

namespace Festival.Testing;

/// <summary>Shows pages with their sample content, without the game that fills them.</summary>
public sealed class PageGallery : IDisposable
{
    private static readonly Color32 Meadow = new(142, 216, 122);

    private readonly IBackend _backend;
    private readonly Session _session;
    private readonly Session.Scope _scope;
    private readonly TemplateLibrary _templates;
    private readonly Dictionary<string, string> _english, _texts;
    private readonly Dictionary<string, string> _keysByText = [];

    /// <param name="backend">A window to see and photograph them; a headless one to check them.</param>
    public PageGallery(IBackend backend, string language = "en")
    {
        string content = ContentFolder.Find();
        _backend = backend;
        _session = new Session(new SessionOptions { ContentFolder = content, DataFolder = Path.GetTempPath(), Backend = backend, Clock = new ManualClock(DateTime.UnixEpoch), Seed = 1 });
        _scope = _session.Enter();
        // Without the page classes: those want to fill their pages from a running game.
        _templates = TemplateLibrary.Load(content, typeof(Widget).Assembly);
        Assets.AddSource<Sprite>(SpriteAtlas.Load(content));
        Assets.AddSource<Template>(_templates);
        _session.Loop.Add(FramePhase.Draw, DrawMeadow);

        _english = ReadTexts(content, "en");
        _texts = language == "en" ? _english : ReadTexts(content, language);
        foreach (var (key, text) in _english)
            _keysByText.TryAdd(text, key);
        CanvasRoot.Current.Fonts = FontAtlas.Load(content, FontAtlas.NameFor(language));
        CanvasRoot.Current.Translate = key => _texts.GetValueOrDefault(key) ?? _english.GetValueOrDefault(key) ?? key;
    }

    public IReadOnlyList<string> Pages =>
        [.. _templates.Names.Where(name => name.EndsWith("Page") || name.EndsWith("Pop") || Enum.IsDefined(typeof(WorldUIId), name)).Order()];

    public bool Knows(string page) => _templates.Has(page);

    /// <summary>Shows one page, above another one if that is how the player sees it.</summary>
    public void Open(string page, string? below = null)
    {
        foreach (var layer in CanvasRoot.Current.Root.Children.ToArray())
            layer.Destroy();
        var canvas = CanvasRoot.Current.AddLayer("Gallery", 0);
        if (below != null)
            Add(below, canvas);
        Add(page, canvas);
        // Lists learn the sizes of their cells in the first frame.
        for (int i = 0; i < 3; i++)
            _session.Loop.RunFrame();
    }

    /// <summary>What a player would find badly written.</summary>
    public IReadOnlyList<string> Proofread() => [.. _session.Log.Errors.Select(error => error.ToString()), .. new Proofreader(CanvasRoot.Current).Read()];

    public void Save(string file) => PngFile.Save(file, _backend.Capture() ?? throw new InvalidOperationException("Without a window there is nothing to photograph."));

    public void Dispose()
    {
        _session.Dispose();
        _scope.Dispose();
    }

    private void DrawMeadow()
    {
        var pass = _session.Graphics.AddPass("Meadow", RenderOrder.World);
        (pass.Viewport, pass.ClearColor) = (_session.Screen.ShareOf(_session.Screen.Whole), Meadow);
    }

    // Samples are written in English; what the game has a translation for is shown in it.
    private void Add(string page, SceneObject canvas)
    {
        var shown = Assets.Load<Template>(page)!.Create(withSamples: true);
        var numbers = shown.GetComponentsInChildren<RollingNumber>(includeInactive: true).Select(number => (number, Sample: number.GetComponent<Text>()!.Value)).ToArray();
        shown.SetParent(canvas);
        // They start at nothing when they wake.
        foreach (var (number, sample) in numbers)
            if (number.IsActiveAndEnabled)
                number.SetNum(ParseNumber(sample));
        // What stands on the map has no place of its own on the canvas.
        if (shown.Widget is { } bubble && (bubble.Anchor == Anchor.None || shown.GetComponent<WorldAnchor>() != null))
            bubble.Anchor = Anchor.Center;
        foreach (var text in shown.GetComponentsInChildren<Text>(includeInactive: true))
            if (text.Key == null && _keysByText.TryGetValue(text.Value, out string? key) && _texts.TryGetValue(key, out string? translation))
                text.Value = translation;
    }

    // "8.45M" or "1,280".
    private static long ParseNumber(string text)
    {
        double factor = text.EndsWith('M') ? 1e6 : text.EndsWith('K') ? 1e3 : 1;
        return (long)(double.Parse(text.TrimEnd('M', 'K'), CultureInfo.InvariantCulture) * factor);
    }

    private static Dictionary<string, string> ReadTexts(string content, string language)
    {
        string file = Path.Combine(content, "Texts", $"{language}.json");
        return File.Exists(file) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file))! : [];
    }
}

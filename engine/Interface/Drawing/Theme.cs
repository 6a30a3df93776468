using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Festival.Engine;

/// <summary>The named colours, looks, motions and widgets of the interface. Shared by all games, never changed.</summary>
public sealed class Theme
{
    private static readonly ConcurrentDictionary<string, Theme> Loaded = new();

    private readonly Dictionary<string, Color32> _colors = [];
    private readonly Dictionary<string, Look> _looks = [];
    private readonly Dictionary<string, SequenceData> _motions = [];

    public Theme(XDocument document)
    {
        Document = document;
        foreach (var color in Entries("colors"))
            _colors.Add(Name(color), Color32.Parse((string)color.Attribute("value")!));
        var table = new LookTable(text => ToVector(ParseColor(text)));
        var styles = new Dictionary<string, IReadOnlyDictionary<string, string>>();
        foreach (var style in Entries("styles"))
            AddStyle(style, styles, table);
        Looks = table.ToTexture();
        foreach (var motion in Entries("motions"))
            _motions.Add(Name(motion), SequenceData.Read(motion));
    }

    /// <summary>The theme of this thread's game.</summary>
    public static Theme Current => Load(Session.Current.Options.ContentFolder);

    /// <summary>What the interface's shader reads: one row for each look.</summary>
    public TextureData Looks { get; }

    internal XDocument Document { get; }

    public static Theme Load(string contentFolder) => Loaded.GetOrAdd(contentFolder, static folder =>
        new Theme(XDocument.Load(Path.Combine(folder, "Theme", "theme.xml"), LoadOptions.SetLineInfo)));

    public bool HasStyle(string style) => _looks.ContainsKey(style);

    public Look Find(string style, string? state = null) => _looks.TryGetValue(style, out var look)
        ? look.In(state)
        : throw new ArgumentException($"The theme has no style {style}.");

    /// <returns>Null when there is none: a missing animation counts as finished.</returns>
    public SequenceData? FindMotion(string name) => _motions.GetValueOrDefault(name);

    /// <summary>Reads the name of a colour or #RRGGBB, either with its alpha in per cent behind a slash: "plum/40".</summary>
    public Color32 ParseColor(string text)
    {
        int slash = text.IndexOf('/');
        string name = slash < 0 ? text : text[..slash];
        if (!_colors.TryGetValue(name, out var color))
            color = name.StartsWith('#') ? Color32.Parse(name) : throw new FormatException($"The theme has no colour {name}.");
        return slash < 0 ? color : color.WithAlpha((byte)MathF.Round(2.55f * float.Parse(text.AsSpan(slash + 1), CultureInfo.InvariantCulture)));
    }

    internal bool TryGetColor(ReadOnlySpan<char> name, out Color32 color) => _colors.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out color);

    internal IEnumerable<XElement> Entries(string section) => Document.Root!.Element(section)?.Elements() ?? [];

    private void AddStyle(XElement style, Dictionary<string, IReadOnlyDictionary<string, string>> styles, LookTable table)
    {
        string name = Name(style);
        var attributes = new Dictionary<string, string>();
        if ((string?)style.Attribute("base") is { } parent)
            foreach (var (key, value) in styles.TryGetValue(parent, out var inherited) ? inherited : throw new FormatException($"Style {name} is based on {parent}, which does not stand above it."))
                attributes[key] = value;
        foreach (var attribute in style.Attributes())
            if (attribute.Name.LocalName is not ("name" or "base"))
                attributes[attribute.Name.LocalName] = attribute.Value;
        styles.Add(name, attributes);
        var look = table.Add(name, attributes);
        _looks.Add(name, look);
        if (name.Split(':') is [var plain, var state])
            Find(plain).AddState(state, look);
    }

    private static string Name(XElement element) => (string?)element.Attribute("name") ?? throw new FormatException($"A {element.Name} of the theme has no name.");

    private static Vector4 ToVector(Color32 color) => new Vector4(color.R, color.G, color.B, color.A) / 255;
}

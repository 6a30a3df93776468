using System.Collections.Concurrent;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Festival.Engine;

/// <summary>All templates of the content by their file names: pages, things of the world, scenes.</summary>
public sealed class TemplateLibrary : IAssetSource<Template>
{
    /// <summary>Where templates lie in the content.</summary>
    public static readonly IReadOnlyList<string> Folders = ["Pages", "Prefabs", "Scenes"];

    private static readonly ConcurrentDictionary<(string Folder, string Assemblies), TemplateLibrary> Loaded = new();

    private readonly Dictionary<string, string> _files = [];
    private readonly ConcurrentDictionary<string, (Template? Template, DateTime Written)> _templates = new();
    private readonly TemplateValues _values;
    private readonly Action<TemplateError> _report;
    private readonly Func<string, string, bool>? _hasContent;

    /// <param name="folder">Holds the folders of templates.</param>
    /// <param name="report">Hears of every mistake; what is faulty is left out.</param>
    /// <param name="hasContent">Tells whether there is a "sprite", "text" or "model" of a name. Without it nobody checks.</param>
    public TemplateLibrary(string folder, Theme theme, TemplateTypes types, Action<TemplateError> report, Func<string, string, bool>? hasContent = null)
    {
        (Theme, Types, _report, _hasContent) = (theme, types, report, hasContent);
        _values = new(theme, types);
        Widgets = theme.Entries("widgets").ToDictionary(widget => (string)widget.Attribute("name")!);
        foreach (string path in Folders.Select(name => Path.Combine(folder, name)).Where(Directory.Exists))
            foreach (string file in Directory.GetFiles(path, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                if (!_files.TryAdd(Path.GetFileNameWithoutExtension(file), file))
                    report(new(file, 1, $"Another template has this name: {_files[Path.GetFileNameWithoutExtension(file)]}."));
    }

    public IReadOnlyCollection<string> Names => _files.Keys;

    internal Theme Theme { get; }
    internal TemplateTypes Types { get; }
    internal IReadOnlyDictionary<string, XElement> Widgets { get; }
    internal string ThemeFile => "Theme/theme.xml";

    /// <summary>
    /// The templates of the built content. The host adds the assemblies with its components.
    /// Debug builds read them where they are written, so that a page can be changed while the game runs.
    /// </summary>
    public static TemplateLibrary Load(string contentFolder, params Assembly[] assemblies) =>
        Loaded.GetOrAdd((contentFolder, string.Join(' ', assemblies.Select(assembly => assembly.GetName().Name))), key =>
            new(SourceOf(key.Folder), Theme.Load(key.Folder), new TemplateTypes(assemblies), static error => LogError(error)));

    public bool Has(string address) => _files.ContainsKey(address);

    /// <summary>A template by its file's name; null when there is none. Debug builds read a changed file anew.</summary>
    public Template? Find(string name)
    {
        if (!_files.TryGetValue(name, out string? file))
            return null;
#if DEBUG
        if (_templates.TryGetValue(name, out var known) && known.Written != File.GetLastWriteTimeUtc(file))
            _templates.TryRemove(name, out _);
#endif
        return _templates.GetOrAdd(name, _ => (CompileFile(file), File.GetLastWriteTimeUtc(file))).Template;
    }

    Template? IAssetSource<Template>.Load(string address) => Find(address);

    /// <summary>Reads everything, so that every mistake is reported: for the content build.</summary>
    public void CheckAll()
    {
        foreach (string name in Names.Order(StringComparer.Ordinal))
            Find(name);
    }

    internal Template? Compile(XElement root, string file, TemplateScope scope, string name) =>
        new MarkupReader(scope, _report).Read(root, file) is { } markup ? new TemplateCompiler(scope, _values, _report, _hasContent).Compile(markup, name) : null;

    /// <summary>A file as a part of another template.</summary>
    internal Markup? ReadFile(string name, Action<TemplateError> report)
    {
        if (!_files.TryGetValue(name, out string? file) || Open(file) is not { } root)
            return null;
        return new MarkupReader(new TemplateScope(this, file, root), report).Read(root, file);
    }

    private static string SourceOf(string contentFolder)
    {
#if DEBUG
        string source = Path.Combine(contentFolder, "..", "..", "content");
        if (Folders.All(folder => Directory.Exists(Path.Combine(source, folder)) == Directory.Exists(Path.Combine(contentFolder, folder))))
            return Path.GetFullPath(source);
#endif
        return contentFolder;
    }

    private static void LogError(TemplateError error)
    {
        if (!error.IsWithoutGame)
            Log.Error(error.ToString());
    }

    private Template? CompileFile(string file)
    {
        if (Open(file) is not { } root)
            return null;
        var scope = new TemplateScope(this, file, root);
        foreach (string widget in scope.WidgetNames)
            scope.Find(widget);
        return Compile(root, file, scope, Path.GetFileNameWithoutExtension(file));
    }

    private XElement? Open(string file)
    {
        try
        {
            return XDocument.Load(file, LoadOptions.SetLineInfo).Root;
        }
        catch (XmlException error)
        {
            _report(new(file, error.LineNumber, error.Message));
            return null;
        }
    }
}

using System.Collections.Concurrent;
using System.Xml;
using System.Xml.Linq;

namespace Festival.Engine;

/// <summary>The names that one template file knows: its own widgets first, then the theme's, then all other files.</summary>
public sealed class TemplateScope
{
    private readonly Dictionary<string, XElement> _widgets = [];
    private readonly ConcurrentDictionary<string, Template?> _templates = new();

    internal TemplateScope(TemplateLibrary library, string file, XElement root)
    {
        Library = library;
        File = file;
        foreach (var widget in root.Elements("widget").ToList())
        {
            _widgets[(string?)widget.Attribute("name") ?? ""] = widget;
            widget.Remove();
        }
    }

    internal TemplateLibrary Library { get; }
    internal string File { get; }
    internal IEnumerable<string> WidgetNames => _widgets.Keys;

    /// <summary>A template by its name as seen from this file: what a list makes its cells of.</summary>
    public Template? Find(string name) => _templates.GetOrAdd(name, static (name, scope) =>
        scope.FindWidget(name) is { } widget
            ? scope.Library.Compile(widget.Content, widget.File, widget.Scope ?? scope, name)
            : scope.Library.Find(name), this);

    internal bool Knows(string name) => FindWidget(name) != null || Library.Has(name);

    internal (XElement Content, string File, TemplateScope? Scope)? FindWidget(string name)
    {
        if (_widgets.TryGetValue(name, out var widget))
            return (Content(widget, File), File, null);
        if (Library.Widgets.TryGetValue(name, out widget))
            return (Content(widget, Library.ThemeFile), Library.ThemeFile, null);
        return null;
    }

    private static XElement Content(XElement widget, string file) => widget.Elements().FirstOrDefault()
        ?? throw new FormatException($"{file}({((IXmlLineInfo)widget).LineNumber}): the widget {(string?)widget.Attribute("name")} is empty.");
}

using System.Xml;
using System.Xml.Linq;

namespace Festival.Engine;

/// <summary>An object of a template after its widgets were put in and their parts set, but before anything has a type.</summary>
internal sealed class Markup(string tag, string file, XElement source)
{
    public string Tag { get; } = tag;
    public string File { get; } = file;
    public int Line { get; } = ((IXmlLineInfo)source).LineNumber;
    public string? Name { get; set; }
    public Markup? Parent { get; private set; }
    public Dictionary<string, MarkupValue> Attributes { get; } = [];
    public List<Markup> Children { get; } = [];

    /// <summary>Its upper-case elements, each with the file it stands in.</summary>
    public List<(XElement Element, string File)> Components { get; } = [];

    /// <summary>The text on a button: it takes its style from there.</summary>
    public bool IsLabel { get; init; }

    public string? this[string attribute] => Attributes.TryGetValue(attribute, out var value) ? value.Text : null;

    public void Insert(int index, Markup child)
    {
        child.Parent = this;
        Children.Insert(index, child);
    }

    /// <summary>This object or the first below it of this name.</summary>
    public Markup? FindPart(string name) => Find(markup => markup.Name == name);

    public Markup? FindTag(string tag) => Find(markup => markup.Tag == tag);

    private Markup? Find(Func<Markup, bool> isWanted)
    {
        if (isWanted(this))
            return this;
        foreach (var child in Children)
            if (child.Find(isWanted) is { } found)
                return found;
        return null;
    }
}

internal readonly record struct MarkupValue(string Text, string File, int Line)
{
    public MarkupValue(XAttribute attribute, string file) : this(attribute.Value, file, ((IXmlLineInfo)attribute).LineNumber) { }
}

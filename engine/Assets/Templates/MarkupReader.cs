using System.Xml;
using System.Xml.Linq;

namespace Festival.Engine;

/// <summary>Reads the elements of a template and puts its widgets in their places.</summary>
internal sealed class MarkupReader(TemplateScope scope, Action<TemplateError> report)
{
    private const int DeepestNesting = 60;

    private int _depth;

    public Markup? Read(XElement element, string file)
    {
        if (_depth > DeepestNesting)
        {
            Report(file, element, $"<{element.Name}> contains itself.");
            return null;
        }
        _depth++;
        try
        {
            return scope.Library.Types.HasElement(element.Name.LocalName) ? ReadPlain(element, file) : ReadWidget(element, file);
        }
        finally
        {
            _depth--;
        }
    }

    private Markup ReadPlain(XElement element, string file)
    {
        var markup = new Markup(element.Name.LocalName, file, element);
        foreach (var attribute in element.Attributes())
            Set(markup, attribute.Name.LocalName, new(attribute, file), element);
        if (TextOf(element) is { } text)
            SetText(markup, "text", new(text, file, markup.Line), element);
        if (markup.Children.Count > 0 && markup.Attributes.Remove("fit", out var fit))
            markup.Children[0].Attributes["fit"] = fit;
        AddChildren(markup, markup, markup.Children.Count, element, file);
        return markup;
    }

    private Markup? ReadWidget(XElement element, string file)
    {
        string name = element.Name.LocalName;
        var markup = scope.FindWidget(name) is { } widget ? Read(widget.Content, widget.File) : scope.Library.ReadFile(name, report);
        if (markup == null)
        {
            Report(file, element, $"There is no element, widget or template <{name}>.");
            return null;
        }
        // Names last: the others find their parts by the names that the widget gave them.
        foreach (var attribute in element.Attributes().OrderBy(a => a.Name.LocalName.EndsWith(".name", StringComparison.Ordinal)))
            SetPart(markup, attribute, element, file);
        if (TextOf(element) is { } text)
            SetText(markup, "text", new(text, file, ((IXmlLineInfo)element).LineNumber), element);
        if (markup.FindTag(TemplateTypes.Hole) is { Parent: { } place } hole)
        {
            int index = place.Children.IndexOf(hole);
            place.Children.RemoveAt(index);
            AddChildren(markup, place, index, element, file);
        }
        else
            AddChildren(markup, markup, markup.Children.Count, element, file);
        return markup;
    }

    private void AddChildren(Markup owner, Markup place, int index, XElement element, string file)
    {
        foreach (var child in element.Elements())
        {
            if (char.IsUpper(child.Name.LocalName[0]))
                owner.Components.Add((child, file));
            else if (Read(child, file) is { } markup)
                place.Insert(index++, markup);
        }
    }

    private void SetPart(Markup markup, XAttribute attribute, XElement element, string file)
    {
        string name = attribute.Name.LocalName;
        int dot = name.IndexOf('.');
        var part = dot < 0 ? markup : markup.FindPart(name[..dot]);
        if (part == null)
            Report(file, element, $"<{element.Name}> has no part {name[..dot]}.");
        else
            Set(part, name[(dot + 1)..], new(attribute, file), element);
    }

    private static void Set(Markup markup, string name, MarkupValue value, XElement source)
    {
        if (name == "name")
            markup.Name = value.Text;
        else if (name is "text" or "key")
            SetText(markup, name, value, source);
        else
            markup.Attributes[name] = value;
    }

    /// <summary>Only texts hold words. For all others they go to the text that stands on them.</summary>
    private static void SetText(Markup markup, string name, MarkupValue value, XElement source)
    {
        var text = markup.Tag is "text" or "input" ? markup : markup.Children.Find(child => child.Tag == "text");
        if (text == null)
        {
            text = new Markup("text", value.File, source) { Name = "label", IsLabel = true };
            markup.Insert(0, text);
        }
        text.Attributes[name] = value;
    }

    private static string? TextOf(XElement element)
    {
        string text = string.Concat(element.Nodes().OfType<XText>().Select(node => node.Value)).Trim();
        return text == "" ? null : text;
    }

    private void Report(string file, XElement element, string message) => report(new(file, ((IXmlLineInfo)element).LineNumber, message));
}

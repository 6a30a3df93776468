using System.Globalization;
using System.Xml.Linq;

namespace Festival.Content;

/// <summary>How the theme wants an icon: a drawing, its colours turned, a sticker edge, a letter badge.</summary>
internal sealed class IconRecipe
{
    private readonly XElement _element;

    public IconRecipe(XElement element)
    {
        _element = element;
        Name = (string?)element.Attribute("name") ?? "";
        From = (string?)element.Attribute("from");
        OwnSvg = element.Elements().FirstOrDefault(child => child.Name.LocalName == "svg")?.ToString(SaveOptions.DisableFormatting);
        Size = (int)Number("size", 144);
        Hue = Number("hue", 0);
        Saturation = Number("saturation", 1);
        Light = Number("light", 1);
        Turn = Number("turn", 0);
        Sticker = Number("sticker", 0);
        Drop = Number("drop", 0);
        Letter = (string?)element.Attribute("letter");
        Color = (string?)element.Attribute("color") ?? "#FFFFFF";
        Card = ((string?)element.Attribute("card"))?.Split(' ');
        LetterColor = (string?)element.Attribute("letterColor") ?? "#FF6B57";
    }

    public string Name { get; }

    /// <summary>Icon set and drawing, such as "ph:plus-bold"; the set "own" is the folder Drawings.</summary>
    public string? From { get; }
    public string? OwnSvg { get; }

    /// <summary>The longer side of the drawing in pixels, without its sticker edge.</summary>
    public int Size { get; }
    public float Hue { get; }
    public float Saturation { get; }
    public float Light { get; }
    public float Turn { get; }
    public float Sticker { get; }
    public float Drop { get; }

    /// <summary>Fills the parts of a drawing that have no colour of their own.</summary>
    public string Color { get; }

    /// <summary>The upper and lower colour of a card behind the drawing, for small scenes.</summary>
    public string[]? Card { get; }
    public string? Letter { get; }
    public string LetterColor { get; }

    public int Margin => (int)MathF.Ceiling(Sticker + Drop);

    public override string ToString() => _element.ToString(SaveOptions.DisableFormatting);

    private float Number(string attribute, float otherwise) =>
        _element.Attribute(attribute) is { } given ? float.Parse(given.Value, CultureInfo.InvariantCulture) : otherwise;
}

using System.Xml;
using System.Xml.Linq;

namespace Festival.Content;

/// <summary>Bakes the theme's images into one atlas.</summary>
public sealed class IconStep : IContentStep
{
    // Raise it when the look of baked icons changes.
    private const int Version = 1;

    public void Run(ContentBuild build)
    {
        string file = Path.Combine(build.Source, "Theme", "images.xml");
        var packages = new NodePackages(build.Source);
        var sets = new[] { "fluent-emoji", "ph" }.ToDictionary(name => name, name => new IconSet(packages, name));
        var own = build.Files("Icons/Drawings", "*.svg").ToDictionary(path => Path.GetFileNameWithoutExtension(path), File.ReadAllText);
        var badgeFont = new FontPackage(packages, "baloo-2", 800, 0);
        var painter = new IconPainter(badgeFont);
        string basis = $"icons {Version} {badgeFont.Recipe} {string.Join(' ', sets.Values.Select(set => set.Recipe))} {string.Concat(own.Values)}";

        var elements = XDocument.Load(file, LoadOptions.SetLineInfo).Root!.Elements();
        var icons = elements.AsParallel().AsOrdered().Select(Bake).OfType<BakedSprite>().ToArray();
        if (build.HasErrors)
            return;
        SpriteSheet.Write(build, "icons", $"{basis} {string.Concat(elements)}", () => icons);

        BakedSprite? Bake(XElement element)
        {
            var recipe = new IconRecipe(element);
            try
            {
                return BakedSprite.Cached(build, recipe.Name, $"{basis} {recipe}", recipe.Margin, () => painter.Paint(recipe, Drawing(recipe)));
            }
            catch (InvalidDataException error)
            {
                build.Error(file, ((IXmlLineInfo)element).LineNumber, $"The image {recipe.Name} cannot be drawn: {error.Message}");
                return null;
            }
        }

        string Drawing(IconRecipe recipe) => recipe.OwnSvg ?? recipe.From?.Split(':') switch
        {
            ["own", var drawing] => own.GetValueOrDefault(drawing),
            [var set, var drawing] => sets.GetValueOrDefault(set)?.Find(drawing),
            _ => null,
        } ?? throw new InvalidDataException($"there is no drawing {recipe.From}.");
    }
}

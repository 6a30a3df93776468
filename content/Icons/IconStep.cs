using System.Runtime.InteropServices;
using System.Xml;
using System.Xml.Linq;
using Festival.Engine;
using SkiaSharp;

namespace Festival.Content;

/// <summary>Bakes the theme's images into one atlas.</summary>
public sealed class IconStep : IContentStep
{
    // Raise it when the look of baked icons changes.
    private const int Version = 1;
    private const int TextureWidth = 2048;

    // Mip levels average over neighbours: without room between them icons would get coloured fringes when drawn small.
    private const int Gutter = 8;
    private const int HeaderSize = 8;

    private readonly record struct Icon(IconRecipe Recipe, int Width, int Height, byte[] Pixels);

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
        var icons = elements.AsParallel().AsOrdered().Select(Bake).OfType<Icon>().ToArray();
        if (build.HasErrors)
            return;
        string all = $"{basis} {string.Concat(icons.Select(icon => icon.Recipe))}";
        var atlas = new Lazy<(byte[] Places, byte[] Texture)>(() => Pack(icons));
        build.Write("Icons/sprites.atlas", build.Cached($"{all} places", () => atlas.Value.Places));
        build.Write("Icons/icons.texture", build.Cached($"{all} texture", () => atlas.Value.Texture));

        Icon? Bake(XElement element)
        {
            var recipe = new IconRecipe(element);
            try
            {
                byte[] baked = build.Cached($"{basis} {recipe}", () => Encode(painter.Paint(recipe, Drawing(recipe))));
                var size = MemoryMarshal.Cast<byte, int>(baked.AsSpan(0, HeaderSize));
                return new(recipe, size[0], size[1], baked[HeaderSize..]);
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

    private static byte[] Encode(SKBitmap picture)
    {
        using (picture)
            return [.. MemoryMarshal.AsBytes<int>([picture.Width, picture.Height]), .. picture.GetPixelSpan()];
    }

    private static (byte[] Places, byte[] Texture) Pack(Icon[] icons)
    {
        var packer = new ShelfPacker(TextureWidth, Gutter);
        var places = icons.OrderByDescending(icon => icon.Height).Select(icon => (Icon: icon, At: packer.Place(icon.Width, icon.Height))).ToArray();
        var pixels = new byte[packer.Width * packer.Height * 4];
        foreach (var (icon, (x, y)) in places)
            for (int row = 0; row < icon.Height; row++)
                icon.Pixels.AsSpan(row * icon.Width * 4, icon.Width * 4).CopyTo(pixels.AsSpan(((y + row) * packer.Width + x) * 4));
        return (SpriteAtlas.Encode(["icons"], [.. places.Select(place =>
                new SpriteAtlas.Place(place.Icon.Recipe.Name, 0, place.At.X, place.At.Y, place.Icon.Width, place.Icon.Height, place.Icon.Recipe.Margin))]),
            TextureData.Encode(packer.Width, packer.Height, TextureFormat.Premultiplied, pixels));
    }
}

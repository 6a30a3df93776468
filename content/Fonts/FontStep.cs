using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Festival.Engine;

namespace Festival.Content;

/// <summary>Bakes the letters of every language into one atlas each; languages with the same letters share theirs.</summary>
public sealed class FontStep : IContentStep
{
    // Raise it when the look of baked letters changes.
    private const int Version = 1;

    private static readonly string[] Atlases = ["latin", "ja", "ko", "zh-Hant"];

    public IReadOnlyList<string> Sources => ["Texts", "../game"];

    public void Run(ContentBuild build)
    {
        var packages = new NodePackages(build.Source);
        var text = new FontPackage(packages, "nunito", 800, 0);
        WriteLanguages(build, packages, text);
        WriteNames(build, packages);
        Write(build, DebugFont.AtlasName, new(ProgramTexts.Characters(), [new("text", 0.35f, [text, new(packages, "noto-sans-sc", 500, 0.03f)])]));
    }

    private static void WriteLanguages(ContentBuild build, NodePackages packages, FontPackage text)
    {
        FontPackage display = new(packages, "baloo-2", 800, 0), displayCyrillic = new(packages, "nunito", 900, 0);
        var displayHan = Han(packages, 600, 0.045f);
        var textHan = Han(packages, 500, 0.03f);
        // One after the other, each on all cores: side by side they would draw the letters that they share several times.
        foreach (string atlas in Atlases)
        {
            var characters = Alphabet.For(atlas);
            AddTexts(build, atlas, characters, [text, .. textHan.Values]);
            // The language's own signs come first: the scripts share many characters but draw them differently.
            var order = displayHan.Keys.OrderBy(tag => tag != atlas);
            Write(build, atlas, new(characters,
            [
                new("display", 0.315f, [display, displayCyrillic, .. order.Select(tag => displayHan[tag])]),
                new("text", 0.35f, [text, .. order.Select(tag => textHan[tag])]),
            ]));
        }
    }

    // Smaller, since there are many of them. Names are written in the display face almost everywhere.
    private static void WriteNames(ContentBuild build, NodePackages packages) =>
        Write(build, FontAtlas.NamesName, new(NameSigns.All(), [new("text", 0.35f, [.. Han(packages, 600, 0.045f, emSize: 40).Values])]));

    private static void Write(ContentBuild build, string atlas, FontBaker baker)
    {
        string recipe = $"fonts {Version} {baker.Recipe}";
        build.WriteCached($"Fonts/{atlas}.font", $"{recipe} faces", () => baker.Faces);
        build.WriteCached($"Fonts/{atlas}.texture", $"{recipe} texture", () => baker.Texture);
    }

    private static Dictionary<string, FontPackage> Han(NodePackages packages, int weight, float boldness, int emSize = Letter.FullSize) => new()
    {
        ["ja"] = new(packages, "noto-sans-jp", weight, boldness, emSize),
        ["zh-Hant"] = new(packages, "noto-sans-tc", weight, boldness, emSize),
        ["ko"] = new(packages, "noto-sans-kr", weight, boldness, emSize),
    };

    private static void AddTexts(ContentBuild build, string atlas, SortedSet<int> characters, FontPackage[] fonts)
    {
        var firstUses = new SortedDictionary<int, (string Text, SourceLine Line)>();
        foreach (string language in Directory.GetDirectories(Path.Combine(build.Source, "Texts")).Select(folder => Path.GetFileName(folder)!))
        {
            if (FontAtlas.NameFor(language) != atlas)
                continue;
            var texts = TextSources.Read(build, language);
            foreach (string key in texts.Keys)
                foreach (var rune in texts[key].EnumerateRunes())
                    if (!Rune.IsControl(rune) && characters.Add(rune.Value))
                        firstUses.Add(rune.Value, (key, texts.LineOf(key)));
        }
        foreach (int character in FindMissing(build, firstUses.Keys, fonts))
        {
            var (text, line) = firstUses[character];
            build.Error(line.File, line.Line, string.Create(CultureInfo.InvariantCulture, $"'{text}': no font has the character {new Rune(character)} (U+{character:X4})."));
        }
    }

    // Looking means unpacking the fonts, so the answer is kept.
    private static int[] FindMissing(ContentBuild build, ICollection<int> characters, FontPackage[] fonts) =>
        MemoryMarshal.Cast<byte, int>(build.Cached($"characters without a font {string.Join(' ', fonts.Select(font => font.Recipe))} {string.Join(' ', characters)}",
            () => [.. MemoryMarshal.AsBytes<int>([.. characters.Where(character => Array.TrueForAll(fonts, font => font.FileWith(character) == null))])])).ToArray();
}

using System.Globalization;
using System.Text;
using System.Text.Json;
using Festival.Engine;

namespace Festival.Content;

/// <summary>Bakes the letters of every language into one atlas each; languages with the same letters share theirs.</summary>
public sealed class FontStep : IContentStep
{
    // Raise it when the look of baked letters changes.
    private const int Version = 1;

    private static readonly string[] Atlases = ["latin", "ja", "ko", "zh-Hant"];

    public void Run(ContentBuild build)
    {
        var packages = new NodePackages(build.Source);
        FontPackage display = new(packages, "baloo-2", 800, 0), displayCyrillic = new(packages, "nunito", 900, 0), text = new(packages, "nunito", 800, 0);
        var displayHan = Han(packages, 600, 0.045f);
        var textHan = Han(packages, 500, 0.03f);
        Parallel.ForEach(Atlases, atlas =>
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
        });
        Write(build, DebugFont.AtlasName, new(ProgramTexts.Characters(), [new("text", 0.35f, [text, new(packages, "noto-sans-sc", 500, 0.03f)])]));
    }

    private static void Write(ContentBuild build, string atlas, FontBaker baker)
    {
        string recipe = $"fonts {Version} {baker.Recipe}";
        build.Write($"Fonts/{atlas}.font", build.Cached($"{recipe} faces", () => baker.Faces));
        build.Write($"Fonts/{atlas}.texture", build.Cached($"{recipe} texture", () => baker.Texture));
    }

    private static Dictionary<string, FontPackage> Han(NodePackages packages, int weight, float boldness) => new()
    {
        ["ja"] = new(packages, "noto-sans-jp", weight, boldness),
        ["zh-Hant"] = new(packages, "noto-sans-tc", weight, boldness),
        ["ko"] = new(packages, "noto-sans-kr", weight, boldness),
    };

    private static void AddTexts(ContentBuild build, string atlas, SortedSet<int> characters, FontPackage[] fonts)
    {
        foreach (string file in build.Files("Texts", "*.json"))
        {
            string language = Path.GetRelativePath(Path.Combine(build.Source, "Texts"), file).Split(Path.DirectorySeparatorChar)[0];
            if (FontAtlas.NameFor(language) != atlas)
                continue;
            using var texts = JsonDocument.Parse(File.ReadAllBytes(file));
            foreach (var text in texts.RootElement.EnumerateObject())
                foreach (var rune in text.Value.ToString().EnumerateRunes())
                    if (!Rune.IsControl(rune) && characters.Add(rune.Value) && Array.TrueForAll(fonts, font => font.FileWith(rune.Value) == null))
                        build.Error(file, 1, string.Create(CultureInfo.InvariantCulture, $"{text.Name}: no font has the character {rune} (U+{rune.Value:X4})."));
        }
    }
}

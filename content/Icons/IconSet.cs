using System.Text.Json;

namespace Festival.Content;

/// <summary>The SVG drawings of one icon package.</summary>
/// <param name="wanted">Only these are kept: the largest package has a hundred megabytes.</param>
internal sealed class IconSet(NodePackages packages, string name, IReadOnlyCollection<string> wanted)
{
    private readonly Lazy<Dictionary<string, string?>> _drawings = new(() => Read(Path.Combine(packages.Folder(PackageName(name)), "icons.json"), wanted));

    private sealed record Icon(string Body, int? Width, int? Height);

    private sealed record Alias(string Parent, bool HFlip);

    public string Recipe => packages.Version(PackageName(name));

    /// <returns>The whole SVG text, or null when the set has no such drawing.</returns>
    public string? Find(string drawing) => _drawings.Value[drawing];

    private static Dictionary<string, string?> Read(string file, IReadOnlyCollection<string> wanted)
    {
        var root = Split(File.ReadAllBytes(file));
        var (icons, aliases) = (Split(root["icons"]), Split(root["aliases"]));
        int usualWidth = Parse<int>(root["width"]), usualHeight = Parse<int>(root["height"]);
        return wanted.ToDictionary(drawing => drawing, Draw);

        string? Draw(string drawing)
        {
            bool mirrored = false;
            while (aliases.TryGetValue(drawing, out var text))
            {
                var alias = Parse<Alias>(text);
                drawing = alias.Parent;
                mirrored ^= alias.HFlip;
            }
            if (!icons.TryGetValue(drawing, out var found))
                return null;
            var icon = Parse<Icon>(found);
            int width = icon.Width ?? usualWidth, height = icon.Height ?? usualHeight;
            string body = mirrored ? $"<g transform=\"translate({width} 0) scale(-1 1)\">{icon.Body}</g>" : icon.Body;
            return $"<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" viewBox=\"0 0 {width} {height}\">{body}</svg>";
        }
    }

    // The properties of an object, still as text: a document of the whole file would take more than twice its size.
    private static Dictionary<string, ReadOnlyMemory<byte>> Split(ReadOnlyMemory<byte> json)
    {
        var properties = new Dictionary<string, ReadOnlyMemory<byte>>();
        var reader = new Utf8JsonReader(json.Span);
        reader.Read();
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            string property = reader.GetString()!;
            reader.Read();
            int start = (int)reader.TokenStartIndex;
            reader.Skip();
            properties[property] = json[start..(int)reader.BytesConsumed];
        }
        return properties;
    }

    private static T Parse<T>(ReadOnlyMemory<byte> json) => JsonSerializer.Deserialize<T>(json.Span, JsonSerializerOptions.Web)!;

    private static string PackageName(string name) => $"@iconify-json/{name}";
}

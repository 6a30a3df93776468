using System.Text.Json;

namespace Festival.Content;

/// <summary>The SVG drawings of one icon package.</summary>
internal sealed class IconSet(NodePackages packages, string name)
{
    private readonly Lazy<JsonElement> _root = new(() => packages.Json(PackageName(name), "icons.json").RootElement);

    public string Recipe => packages.Version(PackageName(name));

    /// <returns>The whole SVG text, or null when the set has no such drawing.</returns>
    public string? Find(string drawing)
    {
        var root = _root.Value;
        bool mirrored = false;
        while (root.TryGetProperty("aliases", out var aliases) && aliases.TryGetProperty(drawing, out var alias))
        {
            drawing = alias.GetProperty("parent").GetString()!;
            mirrored ^= alias.TryGetProperty("hFlip", out var flip) && flip.GetBoolean();
        }
        if (!root.GetProperty("icons").TryGetProperty(drawing, out var icon))
            return null;
        int width = Side("width"), height = Side("height");
        string body = icon.GetProperty("body").GetString()!;
        if (mirrored)
            body = $"<g transform=\"translate({width} 0) scale(-1 1)\">{body}</g>";
        return $"<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" viewBox=\"0 0 {width} {height}\">{body}</svg>";

        int Side(string side) => icon.TryGetProperty(side, out var own) ? own.GetInt32() : root.GetProperty(side).GetInt32();
    }

    private static string PackageName(string name) => $"@iconify-json/{name}";
}

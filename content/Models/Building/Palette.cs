using System.Globalization;
using System.Numerics;
using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>The named colours of all templates.</summary>
internal sealed class Palette
{
    private readonly Dictionary<string, Vector3> _colors = [];

    public Palette(string file)
    {
        foreach (string line in File.ReadLines(file))
            if (line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is [var name, ['#', ..] hex] && name != "#")
                _colors[name] = Hex(hex);
    }

    /// <summary>Reads "leaf", "#5CBB4C", "leaf+6" (6 % towards white) or "leaf-8" (8 % darker).</summary>
    public Vector3 this[string text]
    {
        get
        {
            int end = text.IndexOfAny(['+', '-']);
            string name = end < 0 ? text : text[..end];
            var color = name.StartsWith('#') ? Hex(name)
                : _colors.TryGetValue(name, out var known) ? known
                : throw new FormatException($"There is no colour {name}.");
            while (end >= 0)
            {
                int next = text.IndexOfAny(['+', '-'], end + 1);
                float change = float.Parse(next < 0 ? text[end..] : text[end..next], CultureInfo.InvariantCulture) / 100;
                color = change < 0 ? color * (1 + change) : Vector3.Lerp(color, Vector3.One, change);
                end = next;
            }
            return color;
        }
    }

    private static Vector3 Hex(string text)
    {
        var color = Color32.Parse(text);
        return new Vector3(color.R, color.G, color.B) / 255;
    }
}

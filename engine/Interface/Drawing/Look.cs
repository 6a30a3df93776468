using System.Numerics;

namespace Festival.Engine;

/// <summary>What a style of the theme looks like, ready for the shader. Shared by all games, never changed.</summary>
public sealed class Look
{
    /// <summary>Attributes that say how something looks. All others of a style are defaults for the widget's size and order.</summary>
    private static readonly string[] Colouring =
        ["fill", "border", "rim", "lip", "shadow", "gloss", "pattern", "radius", "color", "outline", "font", "label", "beside"];

    private static readonly string[] Edges = ["border", "rim", "lip", "shadow", "gloss", "radius"];

    private readonly Dictionary<string, Look> _states = [];

    internal Look(string name, int row, IReadOnlyDictionary<string, string> attributes)
    {
        Name = name;
        Row = row;
        HasSurface = attributes.ContainsKey("fill") || attributes.ContainsKey("border") || attributes.ContainsKey("pattern");
        HasEdge = Edges.Any(attributes.ContainsKey);
        HasOutline = attributes.ContainsKey("outline");
        HasShadow = attributes.ContainsKey("shadow");
        Font = attributes.GetValueOrDefault("font", "text");
        FontSize = attributes.TryGetValue("size", out string? size) ? Numbers.Parse(size)[0] : 32;
        Label = attributes.GetValueOrDefault("label");
        Beside = attributes.GetValueOrDefault("beside");
        Defaults = attributes.Where(a => !Colouring.Contains(a.Key)).ToDictionary(a => a.Key, a => a.Value);
    }

    public string Name { get; }

    /// <summary>Its row in <see cref="Theme.Looks"/>.</summary>
    public int Row { get; }

    public bool HasSurface { get; }

    /// <summary>Without one, the surface is a plain rectangle, which is drawn several times faster where the processor draws.</summary>
    public bool HasEdge { get; }

    /// <summary>0: none.</summary>
    public int Pattern { get; internal init; }

    public bool HasOutline { get; }
    public bool HasShadow { get; }

    /// <summary>From the shape to its shadow, y up.</summary>
    public Vector2 ShadowOffset { get; internal init; }

    /// <summary>How far its shadow spreads beyond its box.</summary>
    public float Reach { get; internal init; }

    /// <summary>Nothing shines through its surface, but for the strips with its upper and lower corners.</summary>
    public bool IsOpaque { get; internal init; }
    public float UpperCorners { get; internal init; }
    public float LowerCorners { get; internal init; }

    public string Font { get; }
    public float FontSize { get; }

    /// <summary>The style of the text on a button of this style.</summary>
    public string? Label { get; }

    /// <summary>The style of what lies beside the canvas in a wider window, where a surface of this one covers the whole canvas.</summary>
    public string? Beside { get; }

    /// <summary>What widgets of this style start with, unless their template says otherwise.</summary>
    internal IReadOnlyDictionary<string, string> Defaults { get; }

    internal void AddState(string state, Look look) => _states.Add(state, look);

    internal Look In(string? state) => state != null && _states.TryGetValue(state, out var look) ? look : this;
}

namespace Festival.Engine;

/// <summary>What a style of the theme looks like, ready for the shader. Shared by all games, never changed.</summary>
public sealed class Look
{
    public required string Name { get; init; }

    /// <summary>Its row in the table of looks that the shader reads.</summary>
    public required int Row { get; init; }

    /// <summary>Draws a surface: a fill, a border, a shadow or a pattern.</summary>
    public bool HasSurface { get; init; }

    /// <summary>How far its shadow reaches beyond its box.</summary>
    public float Reach { get; init; }

    public string Font { get; init; } = "text";
    public float FontSize { get; init; } = 32;
    public bool HasOutline { get; init; }
    public bool HasShadow { get; init; }
    public System.Numerics.Vector2 Shadow { get; init; }

    /// <summary>The style of the text on a button of this style.</summary>
    public string? Label { get; init; }

    /// <summary>All attributes of the style, its base's included: defaults for the widgets that use it.</summary>
    public required IReadOnlyDictionary<string, string> Attributes { get; init; }
}

namespace Festival.Engine;

/// <summary>
/// Words on the canvas. Understands <c>&lt;color=#RRGGBB&gt;</c> with a colour or a name of the theme, <c>&lt;b&gt;</c>, and line breaks.
/// </summary>
public sealed class Text : Widget
{
    public string Value { get; set => Change(ref field, value ?? ""); } = "";

    /// <summary>The text's key in the translations. Writing a <see cref="Value"/> ends its rule.</summary>
    public string? Key { get; set => Change(ref field, value); }

    /// <summary>Letters as high as this; 0 takes the style's size.</summary>
    public float Size { get; set => Change(ref field, value); }

    /// <summary>The smallest share of its size to which a text shrinks that does not fit.</summary>
    public float Fit { get; set => Change(ref field, value); } = 0.6f;

    /// <summary>Goes on in the next line where its width ends.</summary>
    public bool Wrap { get; set => Change(ref field, value); }

    /// <summary>Line distance as a share of the letters' size.</summary>
    public float Leading { get; set => Change(ref field, value); } = 1.22f;

    /// <summary>Instead of the style's colour.</summary>
    public Color32? Color { get; set; }

    /// <summary>Writes only so many characters, tags not counted: for texts that appear as they are spoken. Below 0: all.</summary>
    public int VisibleCharacters { get; set; } = -1;

    /// <summary>How many characters there are to show, tags not counted.</summary>
    public int CharacterCount => Value.Length;
}

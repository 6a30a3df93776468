using System.Globalization;

namespace Festival.Engine;

/// <summary>How wide or high a widget wants to be: by its content, in canvas units, or as a share of its parent.</summary>
public readonly record struct Length(float Value, bool IsShare = false)
{
    public static readonly Length Auto = new(float.NaN);
    public static readonly Length Fill = new(1, IsShare: true);

    public bool IsAuto => float.IsNaN(Value);

    public static implicit operator Length(float units) => new(units);

    public static Length Parse(string text) => text switch
    {
        "auto" => Auto,
        "fill" => Fill,
        [.., '%'] => new(float.Parse(text.AsSpan(..^1), CultureInfo.InvariantCulture) / 100, IsShare: true),
        _ => new(float.Parse(text, CultureInfo.InvariantCulture)),
    };

    public float In(float available) => IsShare ? available * Value : Value;
}

using System.Globalization;

namespace Festival.Engine;

/// <summary>A colour as the screen shows it, eight bits a channel, not premultiplied.</summary>
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color32 White = new(255, 255, 255);
    public static readonly Color32 Clear = new(0, 0, 0, 0);

    /// <summary>Reads #RRGGBB or #RRGGBBAA.</summary>
    public static Color32 Parse(string hex) => TryParse(hex, out var color) ? color : throw new FormatException($"{hex} is not a colour.");

    public static bool TryParse(ReadOnlySpan<char> hex, out Color32 color)
    {
        var digits = hex.TrimStart('#');
        color = default;
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
            return false;
        if (digits.Length == 6)
            value = value << 8 | 0xFF;
        color = new((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    public Color32 WithAlpha(byte alpha) => this with { A = alpha };
}

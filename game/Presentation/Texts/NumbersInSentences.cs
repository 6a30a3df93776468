namespace Festival.Game.Presentation;

/// <summary>Writes the numbers that a text gets as its language does: 3,000 or 3.000, never 3000.</summary>
internal sealed class NumbersInSentences : IFormatProvider, ICustomFormatter
{
    public static readonly NumbersInSentences Instance = new();

    public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;

    public string Format(string? format, object? value, IFormatProvider? provider) => value switch
    {
        IFormattable number => number.ToString(format ?? (value is int or long or float or double ? "#,##0.##" : null), LocalizationHelper.NumberSigns),
        _ => value?.ToString() ?? "",
    };
}

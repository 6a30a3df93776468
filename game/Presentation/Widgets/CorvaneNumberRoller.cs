namespace Festival.Game.Presentation;

/// <summary>A counter that runs to its new amount, written as the game writes amounts of its kind.</summary>
public sealed class CorvaneNumberRoller : RollingNumber
{
    public enum NumberFormat { Normal, Cash, Gold, Diamond, MoneyNoSymbol }

    [TemplateName("format")] public NumberFormat Kind;

    protected override int Format(long number, Span<char> text)
    {
        if (Kind is not (NumberFormat.Normal or NumberFormat.MoneyNoSymbol))
            return FormatUtility.FormatMoney(number, text);
        number.TryFormat(text, out int length, "N0", LocalizationHelper.NumberSigns);
        return length;
    }
}

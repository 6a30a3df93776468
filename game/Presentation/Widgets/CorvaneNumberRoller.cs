using System.Globalization;

namespace Festival.Game.Presentation;

/// <summary>A counter that runs to its new amount, written as the game writes amounts of its kind.</summary>
public sealed class CorvaneNumberRoller : RollingNumber
{
    public enum NumberFormat { Normal, Cash, Gold, Diamond, MoneyNoSymbol }

    [TemplateName("format")] public NumberFormat Kind;

    protected override string Format(long number) => Kind switch
    {
        NumberFormat.Normal => number.ToString(CultureInfo.InvariantCulture),
        NumberFormat.MoneyNoSymbol => number.ToString("N0", CultureInfo.InvariantCulture),
        NumberFormat.Diamond => FormatUtility.FormatDiamond(number),
        _ => FormatUtility.FormatMoney(number),
    };
}

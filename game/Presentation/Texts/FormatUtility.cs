using System.Globalization;
using System.Text;

namespace Festival.Game.Presentation;

/// <summary>How the whole interface writes amounts and times.</summary>
public static class FormatUtility
{
    private const long LongestCounter = 9_999_999;

    private static NumberFormatInfo Signs => LocalizationHelper.NumberSigns;

    public static string FormatMoney(long num)
    {
        Span<char> text = stackalloc char[32];
        return new(text[..FormatMoney(num, text)]);
    }

    /// <summary>For counters, which write all the time.</summary>
    /// <returns>The characters written.</returns>
    public static int FormatMoney(long num, Span<char> text)
    {
        int length;
        if (num > LongestCounter)
            text.TryWrite(Signs, $"{num / 1_000_000.0:N2}M", out length);
        else
            num.TryFormat(text, out length, "N0", Signs);
        return length;
    }

    public static string FormatDiamond(long num) => FormatMoney(num);

    /// <summary>How much of something there is: "1,920/3,000".</summary>
    public static string FormatProgress(long done, long needed) => $"{FormatMoney(done)}/{FormatMoney(needed)}";

    /// <summary>A figure with one decimal at most.</summary>
    public static string FormatNumber(double? number, bool useSeparator = false, bool showPositiveSign = false)
    {
        if (number is not { } value)
            return "";
        string pattern = useSeparator ? "#,##0.#" : "0.#";
        return value.ToString($"{(showPositiveSign ? "+" : "")}{pattern};-{pattern}", Signs);
    }

    /// <summary>A share as the language writes it: "8.8%", "8,8 %".</summary>
    public static string FormatPercent(double percent) => FormatNumber(percent) + LocalizationHelper.PercentSign;

    /// <summary>A short amount: 950, 1.5K, 2.35M.</summary>
    public static string FormatMoneyInRewardPages(long num)
    {
        string[] units = ["", "K", "M"];
        int unit = 0;
        double shown = num;
        // 999,999 rounds to 1000K and then becomes 1M.
        while (unit < units.Length - 1 && Math.Round(shown, 2) >= 1000)
        {
            shown /= 1000;
            unit++;
        }
        return string.Create(Signs, $"{Math.Round(shown, 2)}{units[unit]}");
    }

    /// <summary>Where there is little room, six digits become three: 99,500, 932K, 1.24M.</summary>
    public static string FormatMoneyInSmallBox(long num)
    {
        if (num < 100_000)
            return FormatMoney(num);
        double unit = Math.Pow(10, Math.Floor(Math.Log10(num)) - 2);
        return FormatMoneyInRewardPages((long)(Math.Round(num / unit) * unit));
    }

    public static string FormatTime(double time) => FormatTimeLocalize(time);

    /// <summary>The two largest units that are not zero.</summary>
    public static string FormatTimeLocalize(double time)
    {
        var span = TimeSpan.FromMilliseconds(Math.Round(Math.Max(time, 0) * 1000));
        var text = new StringBuilder();
        int shown = 0;
        foreach (var (key, value) in (ReadOnlySpan<(string, int)>)[
            ("General_Time_Day", span.Days), ("General_Time_Hour", span.Hours), ("General_Time_Minute", span.Minutes), ("General_Time_Second", span.Seconds)])
        {
            if (value == 0 || shown == 2)
                continue;
            text.Append(UiUtility.GetText(key, value));
            shown++;
        }
        return shown > 0 ? text.ToString().TrimEnd() : UiUtility.GetText("General_Time_Second", 0);
    }
}

using System.Globalization;

namespace Festival.Game.Framework;

/// <summary>
/// Reads moments that a save carries from one run to the next. Between two runs the device's clock may have been set:
/// a moment that now lies impossibly far ahead is moved to where it can be, so that nothing ever waits longer than it should.
/// </summary>
public static class SavedMoment
{
    /// <summary>Seconds since something began. What claims to begin in the future begins now.</summary>
    public static double Since(ref double moment)
    {
        double now = AppTimeUtil.GetNow();
        moment = Math.Min(moment, now);
        return now - moment;
    }

    /// <summary>The same for moments that are saved in whole seconds.</summary>
    public static long Since(ref long moment)
    {
        long now = AppTimeUtil.GetNowSecond();
        moment = Math.Min(moment, now);
        return now - moment;
    }

    /// <summary>Midnights since something happened.</summary>
    public static int DaysSince(ref long moment)
    {
        Since(ref moment);
        return AppTimeUtil.GetDaysPass(moment, AppTimeUtil.GetNowSecond());
    }

    /// <summary>Seconds until something ends; 0 once it has.</summary>
    /// <param name="longest">It can never take longer than this from now on.</param>
    public static double Until(ref double end, double longest)
    {
        double now = AppTimeUtil.GetNow();
        end = Math.Min(end, now + longest);
        return Math.Max(0, end - now);
    }

    /// <summary>Some features save their moments as "07/04/2026 18:05:09".</summary>
    /// <returns>0 for none, and for what is no moment.</returns>
    public static long Read(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var moment)
            ? Math.Max(0, AppTimeUtil.DateTimeToTimeStamp(moment)) : 0;

    public static string Write(long moment) => moment == 0 ? "" : AppTimeUtil.TimeStampToDateTime(moment).ToString("G", CultureInfo.InvariantCulture);
}

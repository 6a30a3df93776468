using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>Where a game reads the time. Tests put their own clock here.</summary>
public interface IClockSource
{
    /// <summary>Seconds since some fixed moment; never turned back, and runs on while the device sleeps.</summary>
    double Monotonic { get; }

    /// <summary>What the device's clock shows, which its owner may change at any time.</summary>
    DateTime UtcNow { get; }
}

public sealed partial class SystemClock : IClockSource
{
    // CLOCK_MONOTONIC there, CLOCK_BOOTTIME here: the clocks that count a closed laptop's night.
    private static readonly int Sleepless = OperatingSystem.IsMacOS() ? 6 : 7;

    /// <remarks>.NET's own stopwatch stands still during sleep everywhere but on Windows.</remarks>
    public double Monotonic => !OperatingSystem.IsWindows() && clock_gettime(Sleepless, out var time) == 0
        ? time.Seconds + time.Nanoseconds / 1e9
        : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    public DateTime UtcNow => DateTime.UtcNow;

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out TimeSpec time);

    private readonly record struct TimeSpec(nint Seconds, nint Nanoseconds);
}

/// <summary>A clock that only moves when told to.</summary>
public sealed class ManualClock(DateTime utc) : IClockSource
{
    public double Monotonic { get; private set; }
    public DateTime UtcNow { get; private set; } = DateTime.SpecifyKind(utc, DateTimeKind.Utc);

    public void Advance(double seconds)
    {
        Monotonic += seconds;
        UtcNow = UtcNow.AddSeconds(seconds);
    }

    /// <summary>The player turns the device's clock; the game's own time goes on as before.</summary>
    public void SetDeviceClock(DateTime utc) => UtcNow = DateTime.SpecifyKind(utc, DateTimeKind.Utc);
}

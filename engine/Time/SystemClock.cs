using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Festival.Engine;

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

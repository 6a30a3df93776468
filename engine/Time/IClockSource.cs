using System.Diagnostics;

namespace Festival.Engine;

/// <summary>Where a game reads the time. Tests put their own clock here.</summary>
public interface IClockSource
{
    /// <summary>Seconds since some fixed moment; never jumps, runs on while the window is minimised.</summary>
    double Monotonic { get; }

    /// <summary>What the device's clock shows, which its owner may change at any time.</summary>
    DateTime UtcNow { get; }
}

public sealed class SystemClock : IClockSource
{
    public double Monotonic => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
    public DateTime UtcNow => DateTime.UtcNow;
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

namespace Festival.Engine;

/// <summary>Where a game reads the time. Tests put their own clock here.</summary>
public interface IClockSource
{
    /// <summary>Seconds since some fixed moment; never turned back, and runs on while the device sleeps.</summary>
    double Monotonic { get; }

    /// <summary>What the device's clock shows, which its owner may change at any time.</summary>
    DateTime UtcNow { get; }
}

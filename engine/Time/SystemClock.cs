using System.Diagnostics;

namespace Festival.Engine;

public sealed class SystemClock : IClockSource
{
    public double Monotonic => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
    public DateTime UtcNow => DateTime.UtcNow;
}

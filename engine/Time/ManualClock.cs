namespace Festival.Engine;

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

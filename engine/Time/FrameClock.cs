namespace Festival.Engine;

/// <summary>The times of the current frame, read once at its start.</summary>
public sealed class FrameClock
{
    /// <summary>After a hitch the game goes on from where it stood instead of making up for it in one step.</summary>
    private const double LongestFrame = 1;
    private const double LongestScaledFrame = 1 / 3.0;

    private readonly IClockSource _source;
    private readonly double _start;
    private double _lastRealTime;

    internal FrameClock(IClockSource source)
    {
        _source = source;
        _start = source.Monotonic;
    }

    /// <summary>Seconds since the game started, as of now rather than of the frame's start.</summary>
    public double RealTime => _source.Monotonic - _start;

    public DateTime UtcNow => _source.UtcNow;
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public double ScaledTime { get; private set; }
    public double UnscaledTime { get; private set; }
    public float Scale { get; set; } = 1;
    public long Frame { get; private set; }

    internal void NextFrame()
    {
        double now = RealTime;
        double passed = Math.Clamp(now - _lastRealTime, 0, LongestFrame);
        _lastRealTime = now;
        UnscaledDelta = (float)passed;
        Delta = (float)(Math.Min(passed, LongestScaledFrame) * Scale);
        ScaledTime += Delta;
        UnscaledTime += passed;
        Frame++;
    }
}

namespace Festival.Engine;

/// <summary>The frame's times of the game that this thread works for.</summary>
public static class Time
{
    public static float Delta => Session.Current.Clock.Delta;
    public static float UnscaledDelta => Session.Current.Clock.UnscaledDelta;
    public static double ScaledTime => Session.Current.Clock.ScaledTime;
    public static double UnscaledTime => Session.Current.Clock.UnscaledTime;
    public static double RealTime => Session.Current.Clock.RealTime;
    public static DateTime UtcNow => Session.Current.Clock.UtcNow;
    public static long Frame => Session.Current.Clock.Frame;

    /// <summary>0 stops everything that uses scaled time; pages, guides and music go on.</summary>
    public static float Scale
    {
        get => Session.Current.Clock.Scale;
        set => Session.Current.Clock.Scale = value;
    }
}

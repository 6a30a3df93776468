namespace Festival.Engine;

/// <summary>Something that a routine can wait for; asked once a frame.</summary>
public abstract class WaitStep
{
    public abstract bool KeepWaiting { get; }
}

/// <summary>Waits in the game's scaled time: for ever while it is paused.</summary>
public sealed class WaitForSeconds(double seconds) : WaitStep
{
    private readonly double _until = Time.ScaledTime + seconds;
    public override bool KeepWaiting => Time.ScaledTime < _until;
}

/// <summary>Waits in real time, whatever the game's speed.</summary>
public sealed class WaitForRealSeconds(double seconds) : WaitStep
{
    private readonly double _until = Time.UnscaledTime + seconds;
    public override bool KeepWaiting => Time.UnscaledTime < _until;
}

/// <summary>Goes on after the frame has been drawn.</summary>
public sealed class WaitForEndOfFrame : WaitStep
{
    public static readonly WaitForEndOfFrame Instance = new();
    public override bool KeepWaiting => false;
}

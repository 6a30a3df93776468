namespace Festival.Engine;

/// <summary>Writes the next samples, in pairs of left and right at 44,100 a second. Called on a thread of the device.</summary>
public delegate void AudioFill(Span<float> pairs);

/// <summary>Where sound leaves the game.</summary>
public interface IAudioDevice : IDisposable
{
    /// <summary>True while the device takes samples.</summary>
    bool IsRunning { get; }

    /// <summary>Looks for a device and starts it; gives up one that has stopped.</summary>
    bool TryStart(AudioFill fill);
}

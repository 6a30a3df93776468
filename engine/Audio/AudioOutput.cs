namespace Festival.Engine;

/// <summary>
/// Brings what plays to the device, if there is one. Without it everything goes on as it would, only unheard.
/// </summary>
public sealed class AudioOutput : IDisposable
{
    private readonly List<AudioSource> _playing = [];
    private IAudioDevice? _device;
    private AudioMixer? _mixer;

    public AudioOutput() => Session.Current.Loop.Add(FramePhase.AfterLate, Step);

    /// <summary>The ears that were opened last, while they exist.</summary>
    public AudioListener? Listener { get => field.Exists() ? field : null; internal set; }

    /// <summary>Of everything together, from 0 to 1.</summary>
    public float Volume
    {
        get;
        set
        {
            field = value;
            _mixer?.Volume = value;
        }
    } = 1;

    public void Use(IAudioDevice device)
    {
        _device = device;
        LookForDevice();
    }

    /// <summary>For the moments at which the player may have plugged something in, such as a return to the window.</summary>
    public void LookForDevice()
    {
        if (_device is not { IsRunning: false })
            return;
        // A fresh mixer makes every source join in again, where it has got to by now.
        var mixer = new AudioMixer { Volume = Volume };
        _mixer = _device.TryStart(mixer.Fill) ? mixer : null;
    }

    public void Dispose() => _device?.Dispose();

    internal void Add(AudioSource source)
    {
        if (!_playing.Contains(source))
            _playing.Add(source);
        // Now rather than at the frame's end, or the stroke of a short sound would be missed.
        source.Step(_mixer, Listener);
    }

    private void Step()
    {
        for (int i = _playing.Count - 1; i >= 0; i--)
            if (!_playing[i].Step(_mixer, Listener))
                _playing.RemoveAt(i);
    }
}

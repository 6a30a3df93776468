using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// Plays one clip at a time. Where the clip has got to follows from the game's real time alone,
/// so it runs on through silence, a stalled window and a missing device.
/// </summary>
public sealed class AudioSource : Component
{
    private const double LongestLag = 0.4;

    /// <summary>0 sounds the same everywhere, 1 comes from this object's place.</summary>
    public float SpatialBlend;

    /// <summary>Distance at which a positional sound has faded to nothing.</summary>
    public float MaxDistance = 500;

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan;

    /// <summary>How long the device lets a stopped or replaced sound die away: music shouldn't break off.</summary>
    public float ReleaseSeconds = 0.01f;

    public bool Loop;
    public bool PlayOnEnable;

    private AudioClip? _clip;
    private float _volume = 1;
    private float _pitch = 1;
    private double _position;
    private double _positionTime;
    private bool _isRunning;
    private MixerVoice? _voice;

    public bool IsPlaying => _isRunning && !HasEnded;

    /// <summary>Another clip ends the present one.</summary>
    public AudioClip? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value)
                return;
            Stop();
            _clip = value;
        }
    }

    public float Volume { get => _volume; set => _volume = Math.Clamp(value, 0, 1); }

    /// <summary>The speed, and with it the height: 2 is twice as fast and an octave up.</summary>
    public float Pitch
    {
        get => _pitch;
        set
        {
            MarkPosition(Position);
            _pitch = Math.Clamp(value, 0.1f, 4);
        }
    }

    /// <summary>Seconds into the clip.</summary>
    public double Position
    {
        get
        {
            if (!_isRunning)
                return _position;
            double position = _position + (Time.RealTime - _positionTime) * _pitch;
            return Loop ? position % _clip!.Seconds : Math.Min(position, _clip!.Seconds);
        }
        set
        {
            MarkPosition(value);
            LetGo();
        }
    }

    private bool HasEnded => _isRunning && !Loop && Position >= _clip!.Seconds;

    protected override void OnEnable()
    {
        if (PlayOnEnable)
            Play();
    }

    protected override void OnDisable() => Stop();

    /// <summary>Starts from the beginning, or from where it was paused. Without a clip nothing plays.</summary>
    public void Play()
    {
        if (_clip == null || !IsActiveAndEnabled)
            return;
        if (_isRunning)
            Stop();
        MarkPosition(_position);
        _isRunning = true;
        Session.Current.Get<AudioOutput>().Add(this);
    }

    public void Pause()
    {
        Position = Position;
        _isRunning = false;
    }

    public void Stop()
    {
        // The device is a little behind: it plays the last of a finished clip by itself.
        LetGo(ringOut: HasEnded);
        MarkPosition(0);
        _isRunning = false;
    }

    /// <returns>False when it has come to its end.</returns>
    internal bool Step(AudioMixer? mixer, AudioListener? listener)
    {
        if (HasEnded)
            Stop();
        if (!_isRunning)
            return false;

        var playback = Hear(listener);
        if (_voice != null && (_voice.Mixer != mixer || playback.IsSilent || IsAstray(_voice)))
            LetGo();
        if (_voice != null)
            _voice.Playback = playback;
        else if (mixer != null && !playback.IsSilent)
            _voice = mixer.Start(_clip!, Position, playback);
        return true;
    }

    /// <summary>A device that was away for a while goes on where it stopped.</summary>
    private bool IsAstray(MixerVoice voice)
    {
        double off = Math.Abs(voice.Seconds - Position);
        return Math.Min(off, Math.Abs(_clip!.Seconds - off)) > LongestLag;
    }

    private Playback Hear(AudioListener? listener)
    {
        float volume = _volume, pan = Pan;
        if (SpatialBlend > 0 && listener.Exists())
        {
            var offset = Object.Position - listener.Object.Position;
            float distance = offset.Length();
            volume *= 1 - SpatialBlend * Math.Min(distance / MaxDistance, 1);
            // What is near stands in the middle, however little it lies to one side.
            float side = Vector3.Dot(offset, Vector3.Transform(Vector3.UnitX, listener.Object.Rotation));
            pan += SpatialBlend * side / Math.Max(distance, MaxDistance / 3);
        }
        pan = Math.Clamp(pan, -1, 1);
        return new Playback(volume * Math.Min(1, 1 - pan), volume * Math.Min(1, 1 + pan), _pitch, Loop);
    }

    private void MarkPosition(double position) => (_position, _positionTime) = (position, Time.RealTime);

    private void LetGo(bool ringOut = false)
    {
        _voice?.Mixer.Release(_voice, ringOut ? null : ReleaseSeconds);
        _voice = null;
    }
}

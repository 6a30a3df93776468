namespace Festival.Engine;

/// <summary>Adds up what is heard. The game's thread says what sounds and how loud, the device's thread takes the samples.</summary>
public sealed class AudioMixer
{
    /// <summary>Above this the sum bends instead of breaking.</summary>
    private const float Knee = 0.8f;

    private readonly Lock _lock = new();
    private readonly List<MixerVoice> _voices = [];
    private readonly Stack<MixerVoice> _idle = new();
    private volatile float _volume = 1;
    private float _reachedVolume;

    public float Volume { get => _volume; set => _volume = value; }

    /// <summary>Writes the next pairs of left and right.</summary>
    public void Fill(Span<float> pairs)
    {
        pairs.Clear();
        lock (_lock)
        {
            for (int i = _voices.Count - 1; i >= 0; i--)
            {
                var voice = _voices[i];
                if (voice.AddTo(pairs))
                    continue;
                _voices[i] = _voices[^1];
                _voices.RemoveAt(_voices.Count - 1);
                voice.HasEnded = true;
                if (voice.IsReleased)
                    _idle.Push(voice);
            }
        }
        float volumeStep = (_volume - _reachedVolume) / pairs.Length;
        foreach (ref float sample in pairs)
        {
            // Over the whole block, or the change would click.
            _reachedVolume += volumeStep;
            sample *= _reachedVolume;
            float over = Math.Abs(sample) - Knee;
            if (over > 0)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh(over / (1 - Knee)), sample);
        }
    }

    internal MixerVoice Start(AudioClip clip, double seconds, in Playback playback)
    {
        clip.Preload(); // outside the lock
        lock (_lock)
        {
            var voice = _idle.Count > 0 ? _idle.Pop() : new MixerVoice(this);
            voice.Begin(clip, seconds * AudioClip.Rate, playback);
            _voices.Add(voice);
            return voice;
        }
    }

    /// <summary>Takes a voice back.</summary>
    /// <param name="seconds">How long it dies away; null lets it sound to its own end.</param>
    internal void Release(MixerVoice voice, float? seconds)
    {
        lock (_lock)
        {
            voice.IsReleased = true;
            if (seconds is { } fade)
                voice.Playback = voice.Playback with { Left = 0, Right = 0, GlideSeconds = fade };
            if (voice.HasEnded)
                _idle.Push(voice);
        }
    }
}

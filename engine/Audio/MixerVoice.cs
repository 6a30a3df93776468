namespace Festival.Engine;

/// <summary>How loud a voice arrives at either ear, and how it runs.</summary>
internal readonly record struct Playback(float Left, float Right, float Pitch, bool Loop)
{
    /// <summary>Levels glide to a new value, so that no step is heard as a click.</summary>
    public float GlideSeconds { get; init; } = 0.01f;

    public bool IsSilent => Left == 0 && Right == 0;
}

/// <summary>One clip on its way to the device.</summary>
internal sealed class MixerVoice(AudioMixer mixer)
{
    private const float Inaudible = 1e-4f;

    private readonly short[] _frame = new short[Qoa.FrameSamples * Qoa.Channels];
    private AudioClip _clip = null!;
    private int _frameIndex;
    private double _position;
    private float _left, _right;

    public AudioMixer Mixer => mixer;

    /// <summary>Where the device has got to in the clip.</summary>
    public double Seconds => Volatile.Read(ref _position) / AudioClip.Rate;

    /// <summary>Written by the game's thread at any time; a torn value lasts for one block and glides.</summary>
    public Playback Playback { get; set; }

    public bool IsReleased { get; set; }
    public bool HasEnded { get; set; }

    public void Begin(AudioClip clip, double position, in Playback playback)
    {
        (_clip, _position, Playback) = (clip, position, playback);
        (_frameIndex, IsReleased, HasEnded) = (-1, false, false);
        // A sound begins with its full stroke; one that is joined midway fades in.
        (_left, _right) = position == 0 ? (playback.Left, playback.Right) : (0, 0);
    }

    /// <returns>False when it will not be heard any more.</returns>
    public bool AddTo(Span<float> pairs)
    {
        var (left, right, pitch, loop) = Playback;
        float glide = 3 / (Playback.GlideSeconds * AudioClip.Rate);
        for (int i = 0; i < pairs.Length; i += 2)
        {
            if (_position >= _clip.Samples)
            {
                if (!loop)
                    return false;
                _position -= _clip.Samples;
            }
            int at = (int)_position;
            float part = (float)(_position - at);
            var (l, r) = Sample(at);
            if (part > 0 && at + 1 < _clip.Samples)
            {
                var (nextL, nextR) = Sample(at + 1);
                (l, r) = (l + (nextL - l) * part, r + (nextR - r) * part);
            }
            _left += (left - _left) * glide;
            _right += (right - _right) * glide;
            pairs[i] += l * _left;
            pairs[i + 1] += r * _right;
            _position += pitch;
        }
        return !IsReleased || _left > Inaudible || _right > Inaudible;
    }

    private (float Left, float Right) Sample(int at)
    {
        int frame = at / Qoa.FrameSamples;
        if (frame != _frameIndex)
        {
            _clip.ReadFrame(frame, _frame);
            _frameIndex = frame;
        }
        int place = (at - frame * Qoa.FrameSamples) * Qoa.Channels;
        return (_frame[place] / 32768f, _frame[place + 1] / 32768f);
    }
}

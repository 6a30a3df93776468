namespace Festival.Game.Presentation;

/// <summary>One music layer. It has a voice of its own that never stops, only falls silent.</summary>
internal sealed class AudioBgmLayerState(AudioBgmLayerId layerId, AudioSourceState audioState)
{
    public AudioBgmLayerId LayerId { get; } = layerId;
    public AudioSourceState AudioState { get; } = audioState;
    public AudioClip? AudioClip;
    public bool IsMuted;

    /// <summary>A song that comes back goes on where it was left, rather than from its beginning.</summary>
    public bool GoesOn;

    private readonly Dictionary<AudioClip, double> _leftAt = [];
    private bool _isFadeOut = true;

    /// <summary>Lets the layer be heard or not.</summary>
    /// <returns>Whether it takes the place of all layers behind it.</returns>
    public bool Update(bool isEligible, float fadeTime)
    {
        var source = AudioState.AudioSource;
        if (isEligible && source.Clip != AudioClip)
        {
            if (source.Clip != null)
                _leftAt[source.Clip] = source.Position;
            source.ReleaseSeconds = Math.Max(fadeTime, 0.05f);
            (source.Clip, source.Loop, source.Volume) = (AudioClip, true, 0);
            if (GoesOn && AudioClip != null)
                source.Position = _leftAt.GetValueOrDefault(AudioClip);
            source.Play();
            Fade(isOut: false, fadeTime);
            return true;
        }
        if (source.Clip == null)
            return false;
        if (_isFadeOut == isEligible)
            Fade(isOut: !isEligible, fadeTime);
        return isEligible;
    }

    private void Fade(bool isOut, float seconds)
    {
        _isFadeOut = isOut;
        AudioState.FadeTo(isOut ? 0 : AudioManager.DefaultVolume, seconds);
    }
}

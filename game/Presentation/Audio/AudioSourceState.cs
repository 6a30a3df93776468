namespace Festival.Game.Presentation;

/// <summary>One playing voice.</summary>
internal sealed class AudioSourceState
{
    public AudioSource AudioSource = null!;
    public string? Tag;

    /// <summary>The source belongs to an object of the map, not to the pool.</summary>
    public bool IsNoSource;

    public bool IsAutoRecycle;
    public Tween? Tweener;

    /// <summary>Counts the uses of this record, so that an old handle is recognised.</summary>
    public int Generation;

    /// <summary>Moves the volume from where it is; a fade that is under way ends here.</summary>
    public Tween? FadeTo(float volume, float seconds)
    {
        Tweener?.Kill();
        Tweener = null;
        if (seconds > 0)
            return Tweener = Tween.Float(AudioSource.Volume, volume, seconds, value => AudioSource.Volume = value, unscaled: true);
        AudioSource.Volume = volume;
        return null;
    }
}

/// <summary>Names a sound that was started. Once that has ended, the handle does nothing, whoever uses the voice by then.</summary>
public readonly struct SoundHandle
{
    private readonly AudioSourceState? _state;
    private readonly int _generation;

    internal SoundHandle(AudioSourceState state) => (_state, _generation) = (state, state.Generation);

    internal AudioSourceState? State => _state?.Generation == _generation ? _state : null;
}

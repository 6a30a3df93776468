namespace Festival.Game.Presentation;

/// <summary>Voices for sounds that belong to no place, and records for those that do.</summary>
internal sealed class AudioSourcePool
{
    private readonly Stack<AudioSourceState> _pool = new(10);
    private readonly Stack<AudioSourceState> _noSourcePool = new(10);
    private readonly SceneObject _poolRoot = new("AudioSourcePool", Session.Current.World.Persistent.Root);

    public AudioSourceState Get()
    {
        if (!_pool.TryPop(out var state))
            state = new AudioSourceState { AudioSource = _poolRoot.AddComponent<AudioSource>() };
        Reset(state);
        state.AudioSource.SpatialBlend = 0;
        return state;
    }

    public AudioSourceState Get(AudioSource mapSource)
    {
        if (!_noSourcePool.TryPop(out var state))
            state = new AudioSourceState { IsNoSource = true };
        state.AudioSource = mapSource;
        Reset(state);
        return state;
    }

    public void Recycle(AudioSourceState state)
    {
        state.Generation++;
        state.Tweener?.Kill();
        state.Tweener = null;
        if (state.AudioSource.Exists())
        {
            state.AudioSource.Clip = null;
            state.AudioSource.Enabled = false;
        }
        // The map's own source would keep all of that map in memory.
        if (state.IsNoSource)
            state.AudioSource = null!;
        (state.IsNoSource ? _noSourcePool : _pool).Push(state);
    }

    private static void Reset(AudioSourceState state)
    {
        state.Tag = null;
        var source = state.AudioSource;
        (source.Clip, source.Loop, source.PlayOnEnable) = (null, false, false);
        (source.Volume, source.Pitch, source.Enabled) = (1, 1, true);
    }
}

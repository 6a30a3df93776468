namespace Festival.Engine;

/// <summary>An asset on its way. Complete exactly once, on the game's thread.</summary>
public sealed class AssetHandle<T> where T : class
{
    private Action<AssetHandle<T>>? _completed;

    public bool IsDone { get; private set; }
    public T? Asset { get; private set; }

    /// <summary>A handler added after the end is called at once.</summary>
    public event Action<AssetHandle<T>> Completed
    {
        add
        {
            if (IsDone)
                value(this);
            else
                _completed += value;
        }
        remove => _completed -= value;
    }

    internal void Finish(T? asset)
    {
        Asset = asset;
        IsDone = true;
        _completed?.Invoke(this);
        _completed = null;
    }
}

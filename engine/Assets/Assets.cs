namespace Festival.Engine;

/// <summary>Where the assets of one kind come from. What it returns is shared by all games and never changed.</summary>
public interface IAssetSource<out T> where T : class
{
    bool Has(string address);

    /// <returns>Null when there is no such asset.</returns>
    T? Load(string address);
}

/// <summary>Finds models, pictures, templates and sounds by their address. An unknown address gives nothing, quietly.</summary>
public static class Assets
{
    public static void AddSource<T>(IAssetSource<T> source) where T : class => State.Sources[typeof(T)] = source;

    public static bool Exists(string address)
    {
        foreach (var source in State.Sources.Values)
            if (source is IAssetSource<object> any && any.Has(address))
                return true;
        return false;
    }

    public static bool Exists<T>(string address) where T : class => Source<T>().Has(address);

    public static T? Load<T>(string address) where T : class => Source<T>().Load(address);

    /// <summary>Loads in a later frame; the handle tells when.</summary>
    public static AssetHandle<T> LoadAsync<T>(string address) where T : class
    {
        var handle = new AssetHandle<T>(address);
        Session.Current.MainThread.Post(_ => handle.Finish(Load<T>(address)), null);
        return handle;
    }

    private static IAssetSource<T> Source<T>() where T : class => State.Sources.TryGetValue(typeof(T), out var source)
        ? (IAssetSource<T>)source
        : throw new InvalidOperationException($"Nobody loads assets of the kind {typeof(T).Name}.");

    private static AssetSources State => Session.Current.Get<AssetSources>();

    private sealed class AssetSources
    {
        public readonly Dictionary<Type, object> Sources = [];
    }
}

/// <summary>An asset on its way. Complete exactly once, on the game's thread.</summary>
public sealed class AssetHandle<T>(string address) where T : class
{
    private Action<AssetHandle<T>>? _completed;

    public string Address { get; } = address;
    public bool IsDone { get; private set; }
    public float Progress => IsDone ? 1 : 0;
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

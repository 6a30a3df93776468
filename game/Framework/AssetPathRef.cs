namespace Festival.Game.Framework;

/// <summary>An asset that a configuration or a component names by its address.</summary>
public readonly record struct AssetPathRef(string? Address)
{
    public bool IsVaild() => !string.IsNullOrEmpty(Address) && Assets.Exists(Address);

    public T? Load<T>() where T : class => string.IsNullOrEmpty(Address) ? null : Assets.Load<T>(Address);

    /// <param name="callback">Gets nothing when there is no such asset.</param>
    public AssetHandle<T> LoadAsync<T>(Action<T?>? callback = null) where T : class
    {
        var handle = Assets.LoadAsync<T>(Address ?? "");
        if (callback != null)
            handle.Completed += loaded => callback(loaded.Asset);
        return handle;
    }
}

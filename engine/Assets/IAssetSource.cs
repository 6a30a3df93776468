namespace Festival.Engine;

/// <summary>Where the assets of one kind come from. What it returns is shared by all games and never changed.</summary>
public interface IAssetSource<out T> where T : class
{
    bool Has(string address);

    /// <returns>Null when there is no such asset.</returns>
    T? Load(string address);
}

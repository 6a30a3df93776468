namespace Festival.Game.Crowd;

/// <summary>A vehicle that may come.</summary>
public sealed class VehicleConfig
{
    public AssetPathRef ArtPrefab;

    /// <summary>The level that a bus stop needs for it.</summary>
    public int FromLevel;
}

namespace Festival.Game;

/// <summary>The sounds that belong to places of the map.</summary>
public sealed class AudioInSceneManager
{
    /// <summary>The ears of the player, if the open map has any.</summary>
    public SceneObject? AudioListenerTrans => null;

    public void Init() { }
    public void Update() { }
    public void Clear() { }
}

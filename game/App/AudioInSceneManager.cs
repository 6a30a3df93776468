namespace Festival.Game;

/// <summary>The sounds that belong to places of the map.</summary>
public sealed class AudioInSceneManager
{
    public void Update() { }
}

namespace Festival.Game;

/// <summary>The festival maps: which are open, and the way to the next.</summary>
public sealed class GameLevelManager : IRecorderHandler
{
    public void Init() { }
    public void Load(GameRecord record) { }
    public void Save(GameRecord record) { }
}

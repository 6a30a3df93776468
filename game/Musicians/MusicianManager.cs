namespace Festival.Game.Musicians;

/// <summary>The roster, and what the player has made of it.</summary>
public sealed class MusicianManager : IRecorderHandler
{
    public void Init() { }
    public void Load(GameRecord record) { }
    public void Save(GameRecord record) { }
}

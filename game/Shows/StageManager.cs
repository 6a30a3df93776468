namespace Festival.Game.Shows;

/// <summary>The stages of the open map.</summary>
public sealed class StageManager : IRecorderHandler
{
    public void Init() { }
    public void EnterGameLevel(int mapId) { }
    public void LeaveGameLevel() { }
    public void TryTriggerDVOfflineEarning() { }
    public void Load(GameRecord record) { }
    public void Save(GameRecord record) { }
}

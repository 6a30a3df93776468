namespace Festival.Game;

/// <summary>The player's wallet, day and level.</summary>
public sealed class AccountManager : IRecorderHandler
{
    public void Init() { }
    public void InitGlobalPlayerLevel() { }
    public void CheckDay() { }
    public void Update() { }
    public void Load(GameRecord record) { }
    public void Save(GameRecord record) { }
}

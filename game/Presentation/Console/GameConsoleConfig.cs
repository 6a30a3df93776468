namespace Festival.Game.Presentation;

public sealed class GameConsoleConfig : GameConfig<GameConsoleConfig>
{
    /// <summary>Gives developers the console, and with it every cheat. Players never see it.</summary>
    public bool IsDebug;

    /// <summary>How many plain messages the log keeps; warnings and errors all stay.</summary>
    public int MaxLogCount = 200;

    public bool IsShowFps = true;
}

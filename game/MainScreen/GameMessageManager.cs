namespace Festival.Game.MainScreen;

/// <summary>Toasts, dialogs and the messages on the main screen.</summary>
public static class GameMessageManager
{
    public static void Init() { }
    public static void Tick() { }
}

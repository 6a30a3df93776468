namespace Festival.Game.Platform;

/// <summary>What the machine that the game runs on does for it.</summary>
public static class SdkAppManager
{
    public static void Init() { }
    public static void HideLogo() { }
    public static void ExitGame() => Session.Current.Get<QuitRequest>().IsMade = true;
}

/// <summary>Set when the player has asked to leave; the host ends the game after the frame.</summary>
public sealed class QuitRequest
{
    public bool IsMade { get; set; }
}

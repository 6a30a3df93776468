namespace Festival.Game.Platform;

/// <summary>Set when the player has asked to leave, or to begin again; the host ends the game after the frame.</summary>
public sealed class QuitRequest
{
    public bool IsMade { get; set; }

    /// <summary>The host then starts the game anew.</summary>
    public bool IsRestart { get; set; }
}

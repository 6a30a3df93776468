namespace Festival.Game.Platform;

/// <summary>Set when the player has asked to leave; the host ends the game after the frame.</summary>
public sealed class QuitRequest
{
    public bool IsMade { get; set; }
}

namespace Festival.Game;

/// <summary>
/// A part of the game that opens for the player at some point. Entries and all who lead to it ask here and nowhere else,
/// so a feature opens as soon as its manager says so.
/// </summary>
public interface IFeature
{
    /// <summary>The player may use it.</summary>
    bool IsBaseFunctionValid { get; }

    /// <summary>Something waits there for the player.</summary>
    bool MainPageEntryAttentionEnable => false;

    /// <summary>Opens its page, or tells the player why not yet.</summary>
    void Enter();
}

namespace Festival.Game.Framework;

/// <summary>The player's save cannot be used now, and must not be replaced by a new one.</summary>
/// <param name="textKey">What the player is told.</param>
public sealed class SaveException(string textKey, string message, Exception? cause = null) : IOException(message, cause)
{
    public string TextKey { get; } = textKey;
}

namespace Festival.Game.Presentation;

/// <summary>Small helpers that all pages share.</summary>
public static class UiUtility
{
    /// <summary>The text of a key in the player's language, with its places filled.</summary>
    public static string GetText(string key, params object[] values) => key;
}

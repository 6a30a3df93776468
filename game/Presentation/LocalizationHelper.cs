namespace Festival.Game.Presentation;

/// <summary>The player's language and its texts.</summary>
public static class LocalizationHelper
{
    public static void Init() { }
}

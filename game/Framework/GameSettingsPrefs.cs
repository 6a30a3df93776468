namespace Festival.Game.Framework;

/// <summary>The player's settings of this device: quality, language, day and night. A deleted save leaves them alone.</summary>
public static class GameSettingsPrefs
{
    private const string Prefix = "settings_";

    public static int GetInt(string key, int defaultValue) => Preferences.GetInt(Prefix + key, defaultValue);
    public static bool GetBool(string key, bool defaultValue) => GetInt(key, defaultValue ? 1 : 0) == 1;
    public static string? GetString(string key, string? defaultValue) => Preferences.GetString(Prefix + key, defaultValue);

    public static void SetInt(string key, int value) => Preferences.SetInt(Prefix + key, value);
    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);
    public static void SetString(string key, string value) => Preferences.SetString(Prefix + key, value);
}

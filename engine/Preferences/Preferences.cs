namespace Festival.Engine;

/// <summary>A player's choices on this device, apart from the save. Changes reach the disk by themselves.</summary>
public static class Preferences
{
    private static PreferenceStore Store => Session.Current.Get<PreferenceStore>();

    public static int GetInt(string key, int defaultValue = 0) => Store.Values.Numbers.GetValueOrDefault(key, defaultValue);
    public static string? GetString(string key, string? defaultValue = null) => Store.Values.Texts.GetValueOrDefault(key) ?? defaultValue;

    public static void SetInt(string key, int value)
    {
        Store.Values.Numbers[key] = value;
        Store.Save();
    }

    public static void SetString(string key, string value)
    {
        Store.Values.Texts[key] = value;
        Store.Save();
    }
}

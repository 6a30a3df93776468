namespace Festival.Game.Platform;

/// <summary>Who this game is, and whom its players can turn to. Entries without an address are not offered.</summary>
public sealed class AppConfig : GameConfig<AppConfig>
{
    public string appName = "Festival";
    public string version = "1.0.0";
    public string protocolURL = "";
    public string privacyURL = "";
    public string supportMail = "";
}

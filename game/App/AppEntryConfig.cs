namespace Festival.Game;

/// <summary>Where the game goes after its loading screen.</summary>
public sealed class AppEntryConfig : GameConfig<AppEntryConfig>
{
    public string GameMainPath = "GameMain";
}

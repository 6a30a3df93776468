namespace Festival.Game.Presentation;

/// <summary>The languages that players can choose, by their tags, in the order in which they are offered.</summary>
public sealed class LocalizationConfig : GameConfig<LocalizationConfig>
{
    public string FallbackLanguage = "en";
    public List<string> EnableLanguages = [];
}

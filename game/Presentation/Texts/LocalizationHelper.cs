using System.Globalization;

namespace Festival.Game.Presentation;

public readonly record struct CurrentLanguageChangedEvent;

/// <summary>The player's language, as a tag such as "en" or "zh-Hant".</summary>
public static class LocalizationHelper
{
    private const string PreferenceKey = "LocalizationHelper.CurrentLanguage";

    /// <summary>One that is not offered is ignored.</summary>
    public static string CurrentLanguage
    {
        get => State.Language ??= Restore();
        set
        {
            if (value == CurrentLanguage || !LocalizationConfig.Instance.EnableLanguages.Contains(value))
                return;
            (State.Language, State.Signs) = (value, null);
            GameSettingsPrefs.SetString(PreferenceKey, value);
            ShowFonts();
            MessageSystem.Send(new CurrentLanguageChangedEvent());
        }
    }

    /// <summary>What the language writes between thousands and before decimals.</summary>
    public static NumberFormatInfo NumberSigns => State.Signs ??= SignsOf(CurrentLanguage);

    /// <summary>After a number.</summary>
    public static string PercentSign => LanguageCode(CurrentLanguage) is "de" or "fr" ? "\u00A0%" : "%";

    private static LanguageState State => Session.Current.Get<LanguageState>();

    public static void Init()
    {
        CanvasRoot.Current.Translate = static key => UiUtility.GetText(key);
        ShowFonts();
    }

    /// <summary>The offered language that is nearest to a tag: the same one, or another country's.</summary>
    public static string GetBestLanguage(string tag)
    {
        var offered = LocalizationConfig.Instance.EnableLanguages;
        return offered.Find(language => language == tag)
            ?? offered.FindLast(language => LanguageCode(language) == LanguageCode(tag))
            ?? LocalizationConfig.Instance.FallbackLanguage;
    }

    /// <summary>What the player has chosen, or else speaks: whether it is offered or not.</summary>
    public static string WantedLanguage => GameSettingsPrefs.GetString(PreferenceKey, "") is { Length: > 0 } saved ? saved : Session.Current.Options.Language;

    private static string Restore() => GetBestLanguage(WantedLanguage);

    private static string LanguageCode(string tag) => tag.Split('-')[0];

    // The program runs without the system's cultures, so that it writes the same on every machine.
    private static NumberFormatInfo SignsOf(string language) => LanguageCode(language) switch
    {
        "de" or "es" or "id" or "it" or "pt" => Signs(".", ","),
        "fr" or "ru" => Signs("\u00A0", ","),
        _ => NumberFormatInfo.InvariantInfo,
    };

    private static NumberFormatInfo Signs(string thousands, string point) => new() { NumberGroupSeparator = thousands, NumberDecimalSeparator = point };

    // Sets every text anew, too.
    private static void ShowFonts() =>
        CanvasRoot.Current.Fonts = FontAtlas.LoadFor(Session.Current.Options.ContentFolder, CurrentLanguage);

    private sealed class LanguageState
    {
        public string? Language;
        public NumberFormatInfo? Signs;
    }
}

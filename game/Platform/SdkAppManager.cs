namespace Festival.Game.Platform;

/// <summary>What the machine that the game runs on does for it.</summary>
public static class SdkAppManager
{
    public static void Init() { }
    public static void HideLogo() { }

    /// <summary>Configurations can be edited by anybody, so nothing but pages and mails is ever opened.</summary>
    public static bool IsLink(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "https" or "mailto";

    public static void OpenLink(string url)
    {
        if (IsLink(url))
            Session.Current.Options.Backend.OpenLink(new Uri(url));
    }

    public static void ExitGame() => Session.Current.Get<QuitRequest>().IsMade = true;
}

/// <summary>Set when the player has asked to leave; the host ends the game after the frame.</summary>
public sealed class QuitRequest
{
    public bool IsMade { get; set; }
}

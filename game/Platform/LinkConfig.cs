namespace Festival.Game.Platform;

/// <summary>Where the maker of the game can be reached. The settings show what there is.</summary>
public sealed class LinkConfig : GameConfig<LinkConfig>
{
    public string FeedbackUrl = "";
    public string ProtocolUrl = "";
    public string PrivacyUrl = "";
}

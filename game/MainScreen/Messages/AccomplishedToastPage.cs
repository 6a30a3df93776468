namespace Festival.Game.MainScreen;

/// <summary>Where finished quests are announced, and stars out of sight; always open.</summary>
public sealed class AccomplishedToastPage : UIPage
{
    public HideQualityBubble HideQualityBubble = null!;

    protected override bool OnMobileNativeBackEvent() => true;
}
